import { anything } from '../Store/check';
import { advanceOrder, standing } from '../Store/offerInAdvance';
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
  getEIAOrder: () => request('primeClient', { url: getEIAOrder }, payload(given(advanceOrder))),
  enableEia: () => request('primeClient', { method: 'post', url: enableDisableEia }, payload(given(anything))),
  disableEia: () => request('primeClient', { method: 'delete', url: enableDisableEia }, payload(given(anything))),
};
