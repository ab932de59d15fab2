import { type FlexStatus, flexStatus } from '../Store/quoFlex';
import { request } from './providers';

export const quoFlexService = {
  async getQuoFlexStatusData(): Promise<FlexStatus> {
    const { data } = await request('DXL_SCA_BASE', { url: 'open/api/schedule' }, flexStatus);
    if (data.errorCode !== 'no_error') throw data;
    return data;
  },
};
