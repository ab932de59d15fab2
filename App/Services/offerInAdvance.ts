import { getPhoneNumber } from '../Customer/appUser';
import { advanceOrder, debtKey, eligibilityResponse, REPAID_STATUS } from '../Store/offerInAdvance';
import { store } from '../Store/store';
import { anything, parseAmount } from '../Store/tools/schema';
import { dropNullsExcept } from './http/createClient';
import { nonEmpty, payload, request } from './http/request';
import { applyRecentPayments } from './recentPayments';

export const OfferInAdvanceEndpoints = {
  checkEligibility: '/ppb/api/eia/eligibility',
  getEIAOrder: '/ppb/api/eia/order',
  enableDisableEia: '/ppb/api/eia/toggle',
};
const { checkEligibility, getEIAOrder, enableDisableEia } = OfferInAdvanceEndpoints;

/** Credit in advance. The back end identifies the phone number by the session. */
export const offerInAdvanceService = {
  checkOfferEligibility: (isSilent = false) =>
    request('primeClient', { url: checkEligibility, isSilent }, payload(nonEmpty(eligibilityResponse))),
  async getEIAOrder(isSilent = false) {
    const response = await request(
      'primeClient',
      { url: getEIAOrder, isSilent, parseReviver: dropNullsExcept('value') },
      payload(nonEmpty(advanceOrder)),
    );
    const order = response.value;
    const reportedDebt = parseAmount(order.debt) ?? 0;
    const debt = Math.max(0, applyRecentPayments(debtKey(getPhoneNumber(store.getState().auth.user)), reportedDebt));
    if (debt === reportedDebt) return response;
    return { value: { ...order, debt, status: debt > 0 ? order.status : REPAID_STATUS } };
  },
  enableEia: () => request('primeClient', { method: 'post', url: enableDisableEia }, payload(nonEmpty(anything))),
  disableEia: () => request('primeClient', { method: 'delete', url: enableDisableEia }, payload(nonEmpty(anything))),
};
