import { phoneNumber } from '../Customer/appUser';
import { anything, readAmount } from '../Store/check';
import { advanceOrder, debtOf, GIVEN_BACK, standing } from '../Store/offerInAdvance';
import { store } from '../Store/store';
import { countedAmount } from './counted';
import { leaveOutNull } from './createClient';
import { given, payload, request } from './request';

export const OfferInAdvanceEndpoints = {
  checkEligibility: '/ppb/api/eia/eligibility',
  getEIAOrder: '/ppb/api/eia/order',
  enableDisableEia: '/ppb/api/eia/toggle',
};
const { checkEligibility, getEIAOrder, enableDisableEia } = OfferInAdvanceEndpoints;

/** Credit in advance. Whose number is meant the back end knows by the session. */
export const offerInAdvanceService = {
  checkOfferEligibility: () => request('primeClient', { url: checkEligibility }, payload(given(standing))),
  async getEIAOrder() {
    const answer = await request(
      'primeClient',
      { url: getEIAOrder, parseReviver: leaveOutNull('value') },
      payload(given(advanceOrder)),
    );
    const order = answer.value;
    const owed = readAmount(order.debt) ?? 0;
    const debt = Math.max(0, countedAmount(debtOf(phoneNumber(store.getState().auth.user)), owed));
    if (debt === owed) return answer;
    return { value: { ...order, debt, status: debt > 0 ? order.status : GIVEN_BACK } };
  },
  enableEia: () => request('primeClient', { method: 'post', url: enableDisableEia }, payload(given(anything))),
  disableEia: () => request('primeClient', { method: 'delete', url: enableDisableEia }, payload(given(anything))),
};
