import { recommended } from '../Store/pegaPlatform';
import { record } from '../Store/tools/schema';
import { ApiError } from './http/apiResponse';
import { dropNullsExcept } from './http/createClient';
import { request } from './http/request';

const OFFERS = '/api/pega/services';

export const pegaPlatformApi = {
  /** Returns recommended plans. Only an `errorCode` of null inside the payload means success. */
  async getPegaOffers() {
    const { payload } = await request(
      'primeClient',
      { url: OFFERS, isSilent: true, parseReviver: dropNullsExcept('errorCode') },
      record({ payload: recommended }),
    );
    if (payload.errorCode !== null) throw new ApiError(OFFERS);
    return payload;
  },
};
