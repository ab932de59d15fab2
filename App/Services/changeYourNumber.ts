import { offeredNumbers, tiers } from '../Store/changeYourNumber';
import { amount, anything } from '../Store/tools/schema';
import { nonEmpty, payload, request } from './http/request';

export const ChangeYourNumberEndpoints = {
  checkNumberEligibility: '/ppb/api/cyn/eligibility',
  getNumbers: '/srm/api/cyn/next/',
  checkNumberVoucher: '/srm/api/cyn/voucher/',
  changeNumber: '/ppb/api/cyn/change',
};
const paths = ChangeYourNumberEndpoints;

export const changeYourNumberService = {
  checkNumberEligibility: (isSilent = false) =>
    request('primeClient', { url: paths.checkNumberEligibility, isSilent }, payload(nonEmpty(tiers))),
  getNumbers: (name: string) =>
    request('primeClient', { url: paths.getNumbers + encodeURIComponent(name) }, payload(nonEmpty(offeredNumbers))),
  /** Returns the voucher's value in euro. */
  checkNumberVoucher: (voucherCode: string, isSilent = false) =>
    request(
      'primeClient',
      { url: paths.checkNumberVoucher + encodeURIComponent(voucherCode), isSilent },
      payload(nonEmpty(amount)),
    ),
  changeNumber: (data: { msisdn: string; voucher: string | null }) =>
    request('primeClient', { method: 'post', url: paths.changeNumber, data }, payload(nonEmpty(anything))),
};
