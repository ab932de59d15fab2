import { type AppUser, phoneNumber } from '../Customer/appUser';
import { isPayerKnown, payerOf } from '../Customer/payer';
import { anything, type Check, record } from '../Store/check';
import { dashboardAnswers } from '../Store/dashboard';
import { paymentResult } from '../Store/payment';
import {
  type AvailableOffers,
  aggregatedBenefits,
  availableOffers,
  currentOffers,
  type Option,
  rechargeHistory,
} from '../Store/prepaidOffers';
import { store } from '../Store/store';
import {
  creditOf,
  leiAmounts,
  type OfferChange,
  type OfferPaymentData,
  recommendation,
  type TopUpData,
  voucherCredit,
} from '../Store/topUp';
import { isJustDone } from './counted';
import { countedCredit } from './credit';
import { PAYU_BROWSER_PROPS } from './payment';
import { payload, request, transaction } from './request';

const signedIn = () => store.getState().auth.user;

const fault: Check<unknown> = (body, at) => record({ transactionFault: anything })(body, at).transactionFault;

/** Nothing else is paid for with the credit. */
const NOTHING_ELSE = { accountNo: null, invoiceNo: null, offerId: null, subscriberId: null };

/** A saved card's token travels under a name of its own, and with what the bank judges by. */
const savedCardIn = <Name extends string>(name: Name, tokenId: string) => ({ [name]: tokenId, ...PAYU_BROWSER_PROPS });

function topUpBody(data: TopUpData, user: AppUser | null) {
  const { topUpAmount, cardToken, directPaymentWithNewCard, saveCreditCard, phoneNumberFAF, emailFAF, topUpEmail } =
    data;
  const whatAndWhom = {
    amount: topUpAmount,
    email: topUpEmail || emailFAF || (user && payerOf(user).email),
    phoneNumber: phoneNumberFAF || phoneNumber(user),
  };
  if (cardToken && !directPaymentWithNewCard)
    return { ...whatAndWhom, ...NOTHING_ELSE, ...savedCardIn('token', cardToken) };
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

/** Whose offers are asked for. */
function lineOf({ legacyRole }: AppUser) {
  if (!legacyRole?.qlPhoneNumber) throw new Error('no line is chosen');
  return { params: { msisdn: legacyRole.qlPhoneNumber }, role: { qlSsoUserRole: legacyRole.qlSsoUserRole } };
}

const payable = (option: Option): Option =>
  option.allowPayByCredit || option.allowPayByCard ? option : { ...option, allowPayByCard: true };
const payableIn = (categories: AvailableOffers['eligibleOptionsCategories']) =>
  categories?.map(
    (category) => category && { ...category, eligibleOffersList: category.eligibleOffersList?.map(payable) },
  );

/** Nobody who owes credit can pay for an option in any way. Once it has gone back they can, though it isn't counted yet. */
const withoutDebt = ({ eligibleOptionsCategories, eligibleServicesCategories }: AvailableOffers): AvailableOffers => ({
  eligibleOptionsCategories: payableIn(eligibleOptionsCategories),
  eligibleServicesCategories: payableIn(eligibleServicesCategories),
});

const OFFERS = 'offers/prepaid/available';
const changeOffer = (offerId: OfferChange['offerId'], operation: '0' | '1' | '4', headers: object) =>
  request(
    'MW',
    { method: 'put', url: `${OFFERS}/${encodeURIComponent(offerId)}/`, data: { operation }, headers: { ...headers } },
    anything,
  );
const ownLine = () => {
  const user = signedIn();
  return { qlSid: user?.legacyRole?.sid, qlPhoneNumber: phoneNumber(user) };
};

export const topUpService = {
  /** The sheet begins with the payer's data where they aren't known yet, or are to be changed. */
  renderTopUpModalContent() {
    const { auth, topUp } = store.getState();
    return auth.user && isPayerKnown(auth.user) && !topUp.isTopUpDataEdit ? 'topUp' : 'topUpData';
  },
  /** Who pays for an option is known by name as well. */
  renderActivateOfferModalContent() {
    const { auth, topUp } = store.getState();
    const { email, firstName, lastName } = auth.user ? payerOf(auth.user) : {};
    const isKnown = email && firstName && lastName && !topUp.isTopUpDataEdit;
    return isKnown ? 'activateOfferPaymentWithCard' : 'topUpData';
  },
  getBalance: () =>
    request('MW', { url: 'subscriber/prepaid/balance/credit' }, transaction(dashboardAnswers.credit)).then(
      countedCredit,
    ),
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

  /** The two back ends behind these want to know the role of opposite kinds of customer. */
  getCurrentOffers(user: AppUser) {
    const { params, role } = lineOf(user);
    const headers = user.isSeamless ? {} : role;
    return request('MW', { url: 'offers/prepaid/current', params, headers }, transaction(currentOffers));
  },
  getAggregatedBenefits(user: AppUser) {
    const { params, role } = lineOf(user);
    const headers = user.isSeamless ? role : {};
    return request('MW', { url: 'subscriber/cost-control', params, headers }, transaction(aggregatedBenefits));
  },
  async getOffers() {
    const offers = await request('MW', { url: OFFERS }, transaction(availableOffers));
    return isJustDone(creditOf(phoneNumber(signedIn()))) ? withoutDebt(offers) : offers;
  },
  getPrepaidHistory: () =>
    request('MW', { url: 'recharges/history', headers: ownLine() }, transaction(rechargeHistory)),
  activateOffer: ({ offerId, customerType, sid, qlPhoneNumber }: OfferChange) =>
    changeOffer(offerId, '1', { qlCustomerType: customerType, qlSid: sid, qlPhoneNumber }),
  stopRecurrence: ({ offerId }: OfferChange) => changeOffer(offerId, '4', ownLine()),
  deactivateOffer: ({ offerId }: OfferChange) => changeOffer(offerId, '0', ownLine()),
  activateOfferByCard(offer: OfferPaymentData) {
    const { tokenId, directPaymentWithNewCard, saveCreditCard, topUpEmail: email, offerId } = offer;
    const user = signedIn();
    const { isSeamless, webUserSeamless, legacyUser } = user ?? {};
    const byCard =
      tokenId && !directPaymentWithNewCard ? savedCardIn('token_id', tokenId) : saveCreditCard && { saveCreditCard };
    const headers = {
      qlSsoUsername: isSeamless ? webUserSeamless?.username : legacyUser?.qlSsoUsername,
      qlPhoneNumber: phoneNumber(user),
      qlSsoFirstName: offer.topUpFirstName,
      qlSsoLastName: offer.topUpLastName,
    };
    const call = { method: 'post', url: 'payment/reo', data: { email, offerId, ...byCard }, headers };
    return request('MW', call, transaction(paymentResult));
  },
  /** A new card is always saved: it pays for the next months too. */
  manualPayment(scheduleId: number | string | null, tokenId?: string) {
    const data = { scheduleId, ...(tokenId ? savedCardIn('tokenId', tokenId) : { saveCreditCard: true }) };
    const call = { method: 'post', url: 'open/api/schedule/manual-payment', data };
    return request('DXL_SCA_BASE', call, payload(paymentResult));
  },
};
