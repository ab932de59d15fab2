import { type AppUser, phoneNumber } from '../Customer/appUser';
import { isPayerKnown, payerOf } from '../Customer/payer';
import { anything, type Check, record } from '../Store/check';
import { dashboardAnswers } from '../Store/dashboard';
import { paymentResult } from '../Store/payment';
import { store } from '../Store/store';
import { leiAmounts, recommendation, type TopUpData, voucherCredit } from '../Store/topUp';
import { PAYU_BROWSER_PROPS } from './payment';
import { payload, request, transaction } from './request';

const signedIn = () => store.getState().auth.user;

const fault: Check<unknown> = (body, at) => record({ transactionFault: anything })(body, at).transactionFault;

/** Nothing else is paid for with the credit. */
const NOTHING_ELSE = { accountNo: null, invoiceNo: null, offerId: null, subscriberId: null };

function topUpBody(data: TopUpData, user: AppUser | null) {
  const { topUpAmount, cardToken, directPaymentWithNewCard, saveCreditCard, phoneNumberFAF, emailFAF, topUpEmail } =
    data;
  const whatAndWhom = {
    amount: topUpAmount,
    email: topUpEmail || emailFAF || (user && payerOf(user).email),
    phoneNumber: phoneNumberFAF || phoneNumber(user),
  };
  if (cardToken && !directPaymentWithNewCard)
    return { ...whatAndWhom, token: cardToken, ...NOTHING_ELSE, ...PAYU_BROWSER_PROPS };
  return { ...whatAndWhom, ...(saveCreditCard && { saveCreditCard }), ...NOTHING_ELSE };
}

/** Somebody without a password is known to the gateway by what they typed. */
const topUpHeaders = ({ topUpFirstName, topUpLastName }: TopUpData, user: AppUser | null) => ({
  qlSsoUserRole: 'PrepaidUser',
  ...(user?.isSeamless
    ? {
        qlSsoFirstName: topUpFirstName,
        qlSsoLastName: topUpLastName,
        qlSsoUsername: user.webUserSeamless.username,
      }
    : { qlSsoUsername: user?.legacyUser?.qlSsoUsername }),
});

export const topUpService = {
  /** The sheet begins with the payer's data where they aren't known yet, or are to be changed. */
  renderTopUpModalContent() {
    const { auth, topUp } = store.getState();
    return auth.user && isPayerKnown(auth.user) && !topUp.isTopUpDataEdit ? 'topUp' : 'topUpData';
  },
  getBalance: () => request('MW', { url: 'subscriber/prepaid/balance/credit' }, transaction(dashboardAnswers.credit)),
  async recommendedTopUpDefaultValue() {
    const call = {
      url: 'recharges/recommended-values',
      params: { min_amount: 4, recharge_numbers: 3 },
      headers: { qlSid: signedIn()?.legacyRole?.sid },
    };
    return (await request('MW', call, transaction(recommendation))).recommendedRecharges;
  },
  /** Gives the back end's objection, null for a prepaid number. */
  checkPhoneNoValidity: (phoneNo: string) =>
    request(
      'MW',
      { url: `subscriber/${encodeURIComponent(phoneNo)}/validation`, params: { user_type: 'prepaid' } },
      fault,
    ),
  convertEuroToRon: (amount: number | string) =>
    request('DXL_SCA_PAYMENT', { url: `api/v1/convert-eur-ron/${encodeURIComponent(amount)}` }, payload(leiAmounts)),
  topUpNumber(data: TopUpData) {
    const user = signedIn();
    const call = {
      method: 'post',
      url: 'payment/recharge',
      data: topUpBody(data, user),
      headers: topUpHeaders(data, user),
    };
    return request('MW', call, transaction(paymentResult));
  },
  topUpScratchCard(voucherCode: string, otherNumber?: string | null) {
    const data = { prepaidMsisdn: otherNumber || phoneNumber(signedIn()), voucherCode };
    return request('MW', { method: 'post', url: 'payment/recharge/voucher', data }, transaction(voucherCredit));
  },
};
