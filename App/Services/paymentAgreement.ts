import { contactNumber } from '../Customer/appUser';
import { paymentAgreement } from '../Store/paymentAgreement';
import { anything } from '../Store/schema';
import { store } from '../Store/store';
import { PROMPT, request, transaction } from './request';

const URL = 'billing/payment/agreement/';

function customer() {
  const { user } = store.getState().auth;
  const { legacyRole, legacyUser } = user ?? {};
  return {
    phone: contactNumber(user),
    crmRole: legacyRole?.qlCRMRole ?? '',
    accountId: legacyRole?.qlOdsBan ?? '',
    userStatus: legacyUser?.qlSsoStatus ?? 'seamless',
  };
}

/** Postpones the day by which a bill is to be paid. */
export const paymentAgreementApi = {
  getPaymentAgreement(timeout = PROMPT) {
    const { phone, crmRole } = customer();
    return request('MW', { url: URL, params: { phone, crmRole }, timeout }, transaction(paymentAgreement));
  },
  putPaymentAgreement(agreementDate: number) {
    const { accountId, userStatus, phone } = customer();
    const data = { agreementDate, accountId, userStatus, phone };
    return request('MW', { method: 'put', url: URL, data, timeout: PROMPT }, transaction(anything));
  },
  postPaymentAgreementEmail: () =>
    request(
      'MW',
      { method: 'post', url: `${URL}email/${encodeURIComponent(customer().accountId)}`, timeout: PROMPT },
      transaction(anything),
    ),
};
