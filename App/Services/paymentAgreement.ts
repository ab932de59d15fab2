import { getContactNumber } from '../Customer/appUser';
import { paymentAgreement } from '../Store/paymentAgreement';
import { store } from '../Store/store';
import { anything } from '../Store/tools/schema';
import { INTERACTIVE_TIMEOUT_MS, request, transaction } from './http/request';

const URL = 'billing/payment/agreement/';

function getCustomer() {
  const { user } = store.getState().auth;
  const { legacyRole, legacyUser } = user ?? {};
  return {
    phone: getContactNumber(user),
    crmRole: legacyRole?.qlCRMRole ?? '',
    accountId: legacyRole?.qlOdsBan ?? '',
    userStatus: legacyUser?.qlSsoStatus ?? 'seamless',
  };
}

/** Postpones the due date of a bill. */
export const paymentAgreementApi = {
  getPaymentAgreement(timeout = INTERACTIVE_TIMEOUT_MS) {
    const { phone, crmRole } = getCustomer();
    return request('MW', { url: URL, params: { phone, crmRole }, timeout }, transaction(paymentAgreement));
  },
  putPaymentAgreement(agreementDate: number) {
    const { accountId, userStatus, phone } = getCustomer();
    const data = { agreementDate, accountId, userStatus, phone };
    return request('MW', { method: 'put', url: URL, data, timeout: INTERACTIVE_TIMEOUT_MS }, transaction(anything));
  },
  postPaymentAgreementEmail: () =>
    request(
      'MW',
      {
        method: 'post',
        url: `${URL}email/${encodeURIComponent(getCustomer().accountId)}`,
        timeout: INTERACTIVE_TIMEOUT_MS,
      },
      transaction(anything),
    ),
};
