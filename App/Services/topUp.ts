import { type AppUser, getPhoneNumber } from '../Customer/appUser';
import { getPayerDetails, isPayerKnown } from '../Customer/payer';
import { dashboardResponses } from '../Store/dashboard';
import { type PaymentResult, paymentResult } from '../Store/payment';
import { store } from '../Store/store';
import { anything, record, type Schema } from '../Store/tools/schema';
import { leiAmounts, type OfferPaymentData, recommendation, type TopUpData, voucherCredit } from '../Store/topUp';
import { applyRecentPaymentsToCredit } from './credit';
import { dropNullsExcept } from './http/createClient';
import { INTERACTIVE_TIMEOUT_MS, payload, request, transaction } from './http/request';
import { PAYU_BROWSER_PROPS } from './payment';
import { offerCalls } from './prepaidOffers';

const getUser = () => store.getState().auth.user;

const transactionFault: Schema<unknown> = (body, path) =>
  record({ transactionFault: anything })(body, path).transactionFault;

/** The bank's page may also be in the body itself, next to `errorCode`. */
const flexPaymentResult: Schema<PaymentResult> = (body, path) =>
  payload(paymentResult)(body, path) ?? paymentResult(body, path);

/** Fields that only other payments use. */
const NO_BILL_OR_OFFER = { accountNo: null, invoiceNo: null, offerId: null, subscriberId: null };

/** Each endpoint has its own name for the token of a saved card. */
const createCardFields = <Name extends string>(name: Name, tokenId: string) => ({
  [name]: tokenId,
  ...PAYU_BROWSER_PROPS,
});

function topUpBody(data: TopUpData, user: AppUser | null) {
  const { topUpAmount, cardToken, directPaymentWithNewCard, saveCreditCard, phoneNumberFAF, emailFAF, topUpEmail } =
    data;
  const recharge = {
    amount: topUpAmount,
    email: topUpEmail || emailFAF || (user && getPayerDetails(user).email),
    phoneNumber: phoneNumberFAF || getPhoneNumber(user),
  };
  if (cardToken && !directPaymentWithNewCard)
    return { ...recharge, ...NO_BILL_OR_OFFER, ...createCardFields('token', cardToken) };
  return { ...recharge, ...(saveCreditCard && { saveCreditCard }), ...NO_BILL_OR_OFFER };
}

/** Users who signed in without a password are identified by the name that they typed. */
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
  ...offerCalls,
  /** Returns the first view of the top-up sheet: the payer's data if it is unknown or being edited. */
  renderTopUpModalContent() {
    const { auth, topUp } = store.getState();
    return auth.user && isPayerKnown(auth.user) && !topUp.isTopUpDataEdit ? 'topUp' : 'topUpData';
  },
  /** Returns the first view for buying an option by card, which also requires the payer's name. */
  renderActivateOfferModalContent() {
    const { auth, topUp } = store.getState();
    const { email, firstName, lastName } = auth.user ? getPayerDetails(auth.user) : {};
    const isKnown = email && firstName && lastName && !topUp.isTopUpDataEdit;
    return isKnown ? 'activateOfferPaymentWithCard' : 'topUpData';
  },
  getBalance: (timeout = INTERACTIVE_TIMEOUT_MS) =>
    request('MW', { url: 'subscriber/prepaid/balance/credit', timeout }, transaction(dashboardResponses.credit)).then(
      applyRecentPaymentsToCredit,
    ),
  async recommendedTopUpDefaultValue() {
    const call = {
      url: 'recharges/recommended-values',
      params: { min_amount: 4, recharge_numbers: 3 },
      headers: { qlSid: getUser()?.legacyRole?.sid },
      timeout: 5000, // short, because the sheet waits for it and also works without it
    };
    return (await request('MW', call, transaction(recommendation))).recommendedRecharges;
  },
  /** Returns null for a prepaid number, otherwise the back end's error. */
  checkPhoneNoValidity: (phoneNo: string) =>
    request(
      'MW',
      {
        url: `subscriber/${encodeURIComponent(phoneNo)}/validation`,
        params: { user_type: 'prepaid' },
        timeout: INTERACTIVE_TIMEOUT_MS,
        parseReviver: dropNullsExcept('transactionFault'),
      },
      transactionFault,
    ),
  convertEuroToRon: (amount: number | string) =>
    request(
      'DXL_SCA_PAYMENT',
      { url: `api/v1/convert-eur-ron/${encodeURIComponent(amount)}`, timeout: INTERACTIVE_TIMEOUT_MS },
      payload(leiAmounts),
    ),
  topUpNumber(data: TopUpData) {
    const user = getUser();
    const call = {
      method: 'post',
      url: 'payment/recharge',
      data: topUpBody(data, user),
      headers: topUpHeaders(data, user),
    };
    return request('MW', call, transaction(paymentResult));
  },
  topUpScratchCard(voucherCode: string, otherNumber?: string | null) {
    const data = { prepaidMsisdn: otherNumber || getPhoneNumber(getUser()), voucherCode };
    return request('MW', { method: 'post', url: 'payment/recharge/voucher', data }, transaction(voucherCredit));
  },

  activateOfferByCard(offer: OfferPaymentData) {
    const { tokenId, directPaymentWithNewCard, saveCreditCard, topUpEmail: email, offerId } = offer;
    const user = getUser();
    const { isSeamless, webUserSeamless, legacyUser } = user ?? {};
    const cardFields =
      tokenId && !directPaymentWithNewCard
        ? createCardFields('token_id', tokenId)
        : saveCreditCard && { saveCreditCard };
    const headers = {
      qlSsoUsername: isSeamless ? webUserSeamless?.username : legacyUser?.qlSsoUsername,
      qlPhoneNumber: getPhoneNumber(user),
      qlSsoFirstName: offer.topUpFirstName,
      qlSsoLastName: offer.topUpLastName,
    };
    const call = { method: 'post', url: 'payment/reo', data: { email, offerId, ...cardFields }, headers };
    return request('MW', call, transaction(paymentResult));
  },
  /** A new card is always saved, because it also pays for the following months. */
  manualPayment(scheduleId: number | string | null, tokenId: string | null) {
    const data = { scheduleId, ...(tokenId ? createCardFields('tokenId', tokenId) : { saveCreditCard: true }) };
    const call = { method: 'post', url: 'open/api/schedule/manual-payment', data };
    return request('DXL_SCA_BASE', call, flexPaymentResult);
  },
};
