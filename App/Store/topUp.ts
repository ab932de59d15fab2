import { nationalNumber } from '../Customer/msisdn';
import { TOP_UP_CODE_FAULTS, topUpTexts } from '../Localisation/topUpTexts';
import { defineScheduleActions, NO_SCHEDULE } from './autoTopUp';
import type { Credit } from './dashboard';
import type { PaymentResult } from './payment';
import { defineOfferActions, NO_OFFERS, type OfferChange, type Option } from './prepaidOffers';
import { amount, type Infer, list, numericAmount, optional, parseAmount, record } from './schema';
import { type AnyField, noPayload, setField, slice } from './slice';
import type { ScheduleOutcome, TopUpModalContent } from './topUpModalContent';

/** The amounts in euro that can be chosen. */
export const TOP_UP_VALUES = [...Array.from({ length: 35 }, (_, i) => i + 1), 40, 45, 50, 60, 70, 80, 90, 100];
export const WHEEL_VALUES = TOP_UP_VALUES.map((value) => ({ value }));
const DEFAULT_AMOUNT = 5;

const recommendedRecharges = list(record({ amount }));
export const recommendation = record({ recommendedRecharges });
type Recommended = Infer<typeof recommendedRecharges>;

/** What an amount in euro is in lei. */
export const leiAmounts = record({ amountRonWithVAT: numericAmount });
type LeiAmounts = Infer<typeof leiAmounts> & { amountRon?: number | string };

/** The code is used up by now: an answer that we refuse would only make the customer enter it again. */
export const voucherCredit = optional(record({ rechargedCredit: optional(amount) }));
export type VoucherCredit = Infer<typeof voucherCredit>;

/** The amount to begin with: the recommended one, if the wheel has it. */
function proposedAmount([first]: Recommended) {
  const value = first?.amount as number;
  return TOP_UP_VALUES.includes(value) ? value : DEFAULT_AMOUNT;
}

/** What a top-up changes, in the log of payments. */
export const creditKey = (number?: string) => `credit ${nationalNumber(number)}`;

/** An option for a number, in the log of payments. */
export const optionKey = (offerId?: number | string, number?: string) => `option ${offerId} ${nationalNumber(number)}`;

/** What is asked of the back end: how much, for whom, and how it is paid. */
export interface TopUpData {
  topUpAmount: number | string;
  /** Of the chosen saved card. */
  cardToken: string | null;
  saveCreditCard: boolean;
  directPaymentWithNewCard: boolean | null;
  /** Another number, and the e-mail for it. */
  phoneNumberFAF?: string | null;
  emailFAF?: string | null;
  /** Who pays; it takes the place of what the account knows. */
  topUpEmail?: string | null;
  topUpFirstName?: string | null;
  topUpLastName?: string | null;
}

/** An option that is paid by card. */
export interface OfferPaymentData {
  offerId: Option['offerId'];
  saveCreditCard: boolean;
  directPaymentWithNewCard: boolean | null;
  /** Of the chosen saved card. */
  tokenId?: string;
  topUpEmail: string;
  topUpFirstName: string;
  topUpLastName: string;
}

export const INITIAL_STATE = {
  /** The tab on which the top-up dashboard opens: 0 cost control, 1 options, 2 history, 3 services. */
  customScene: null as number | null,
  /** The body of the top-up sheet, which stays as it was while the sheet is closed. */
  modalContent: 'topUpData' as TopUpModalContent | ScheduleOutcome,
  isModalVisible: false,
  /** The customer wants to change who pays. */
  isTopUpDataEdit: false,
  /** Exactly what is missing for a purchase is topped up: the amount can't be changed, nor paid by a top-up code. */
  isFixedAmount: false,
  /** In euro; a text with two decimals where it is fixed. */
  topUpAmount: DEFAULT_AMOUNT as number | string,
  /** The amount that was sent last: `topUpAmount` follows the wheel, which may have turned since. */
  sentAmount: null as number | string | null,
  euroToRonAmount: null as number | string | null,
  euroToRonObj: null as LeiAmounts | null,
  balance: null as Credit['balance'] | null,
  balanceErr: true,
  balanceValidity: null as string | null,
  /** What the back end counts with: a top-up of the last minutes may be missing. */
  usableBalance: null as Credit['balance'] | null,
  /** When the back end told the balance, in milliseconds since 1970. */
  balanceTime: 0,
  /** Something loads for the sheet; two of its forms stay all the same. */
  spinnerLoading: true,
  /** Something is being paid: the sheet stays until the answer is there. */
  isPaying: false,
  /** What failed may have been done all the same: no answer came. */
  isOutcomeUnknown: false,
  topUpHtml: '',
  topUpCreditUrl: '',
  topUpUrl3DS: null as string | null,
  isMsisdnValidForFAF: true,
  isMsisdnInCheck: false,
  scratchCardAmount: null as number | string | null,
  scratchCardErrorMessage: null as string | null,

  /** The top-up dashboard shows the credit above its tabs. */
  showTopUpDashboardHeader: true,
  ...NO_OFFERS,
  ...NO_SCHEDULE,

  /** An option is being bought: whoever has said who they are goes on to its payment. */
  isActivateOfferFlow: false,
  /** It is paid from the credit, not by card. */
  activateOfferWithExistentCredit: true,
};

/** In euro, what the credit lacks for the chosen offer. Where nobody knows how much it is, the back end decides. */
export function missingCredit({ selectedOffer, balance, balanceErr }: typeof INITIAL_STATE) {
  const credit = balanceErr ? undefined : parseAmount(balance);
  return credit === undefined ? 0 : Math.max(0, Number(selectedOffer?.offerPrice) - credit);
}

/** Whether there is credit enough for the chosen offer, but the back end doesn't count all of it yet. */
export const isCreditPending = ({ selectedOffer, usableBalance, ...state }: typeof INITIAL_STATE) =>
  state.activateOfferWithExistentCredit && Number(selectedOffer?.offerPrice) > (parseAmount(usableBalance) ?? Infinity);

const PAYING = { spinnerLoading: true, isPaying: true, isOutcomeUnknown: false, topUpUrl3DS: null };
const endPayment = (isOutcomeUnknown: boolean) => ({
  spinnerLoading: false,
  isPaying: false,
  topUpUrl3DS: null,
  isOutcomeUnknown,
});
const toErrorPayload = (error: unknown, isOutcomeUnknown = false) => ({ error, isOutcomeUnknown });

/** A bank's address goes before the gateway's page; without either it is paid. */
function showPaymentResult(result: PaymentResult, pageKey: TopUpModalContent, successKey: TopUpModalContent) {
  const { url3DS, htmlForm, successUrl = '' } = result ?? {};
  const ended = { spinnerLoading: false, isPaying: false };
  if (url3DS) return { ...ended, topUpUrl3DS: url3DS, topUpCreditUrl: successUrl, modalContent: pageKey };
  if (htmlForm) return { ...ended, topUpHtml: htmlForm, topUpCreditUrl: successUrl, modalContent: pageKey };
  return { ...ended, modalContent: successKey };
}

export const {
  Types: TopUpTypes,
  Actions: TopUpActions,
  Selectors: TopUpSelectors,
  reducer: topUpReducer,
} = slice('topUp', INITIAL_STATE, (on) => ({
  setCustomScene: on(
    (index: number) => ({ index }),
    (_, { index }) => ({ customScene: index }),
  ),
  setModalContent: on(
    (content: TopUpModalContent) => ({ content }),
    (_, { content }) => ({ modalContent: content }),
  ),
  showTopUpModal: on(
    (status: boolean) => ({ status }),
    (_, { status }) => ({ isModalVisible: status }),
  ),
  setTopUpProps: on((...[prop, data]: AnyField<typeof INITIAL_STATE>) => ({ prop, data }), setField),

  getRecommendedTopUpValueAttempt: on(noPayload, { spinnerLoading: true }),
  getRecommendedTopUpValueSuccess: on(
    (payload: Recommended) => ({ payload }),
    // Where nobody waits for it any more, another amount has been chosen; it may be on its way already.
    ({ spinnerLoading, isPaying, topUpAmount }, { payload }) => ({
      spinnerLoading: isPaying,
      topUpAmount: spinnerLoading && !isPaying ? proposedAmount(payload) : topUpAmount,
    }),
  ),
  getRecommendedTopUpValueError: on(
    (error: unknown) => ({ error }),
    ({ isPaying }) => ({ spinnerLoading: isPaying }),
  ),

  // The former amount's lei never stand under the new one.
  convertEuroToRonAttempt: on((amount: number | string) => ({ amount }), { euroToRonAmount: null, euroToRonObj: null }),
  convertEuroToRonSuccess: on(
    (payload: LeiAmounts) => ({ payload }),
    (_, { payload }) => ({ euroToRonAmount: payload.amountRonWithVAT, euroToRonObj: payload }),
  ),
  convertEuroToRonError: on((error: unknown) => ({ error })),

  getBalanceAttempt: on(noPayload, { balanceErr: true }),
  getBalanceSuccess: on(
    (payload: Credit, time = Date.now()) => ({ payload, time }),
    (_, { payload: { balance, balanceValidity = null, usable = balance }, time }) => ({
      ...{ balance, usableBalance: usable, balanceValidity, balanceTime: time, balanceErr: false },
    }),
  ),
  getBalanceError: on((error: unknown) => ({ error }), { balanceErr: true }),

  ...defineOfferActions(on),
  ...defineScheduleActions(on),

  activatePrepaidOfferRequest: on((data: OfferChange) => ({ data }), PAYING),
  activatePrepaidOfferSuccess: on(
    (payload: 'activatePrepaidOfferSuccess') => ({ payload }),
    (_, { payload }) => ({
      ...endPayment(false),
      modalContent: payload,
    }),
  ),
  activatePrepaidOfferFailure: on(
    (payload: 'activatePrepaidOfferFailure', isOutcomeUnknown = false) => ({ payload, isOutcomeUnknown }),
    (_, { payload, isOutcomeUnknown }) => ({ ...endPayment(isOutcomeUnknown), modalContent: payload }),
  ),
  activateOfferByCardAttempt: on((offerData: OfferPaymentData) => ({ offerData }), PAYING),
  /** Without a result when it was paid on the bank's page. */
  activateOfferByCardSuccess: on(
    (payload: PaymentResult) => ({ payload }),
    (_, { payload }) => showPaymentResult(payload, 'activateOfferNoSavedCard', 'activatePrepaidOfferSuccess'),
  ),
  activateOfferByCardError: on(toErrorPayload, (_, { isOutcomeUnknown }) => ({
    ...endPayment(isOutcomeUnknown),
    modalContent: 'activatePrepaidOfferFailure',
  })),

  quoFlexManualPaymentAttempt: on(noPayload, PAYING),
  /** Without a result when it was paid on the bank's page. */
  quoFlexManualPaymentSuccess: on(
    (payload: PaymentResult) => ({ payload }),
    (_, { payload }) => showPaymentResult(payload, 'quoFlexManualPaymentNoSavedCard', 'quoFlexManualPaymentSuccess'),
  ),
  quoFlexManualPaymentError: on(toErrorPayload, (_, { isOutcomeUnknown }) => endPayment(isOutcomeUnknown)),

  checkPhoneNoValidityAttempt: on((phoneNo: string) => ({ phoneNo }), { isMsisdnInCheck: true }),
  /** Nothing but null says that the number is a prepaid one. */
  checkPhoneNoValiditySuccess: on(
    (payload: unknown) => ({ payload }),
    (_, { payload }) => ({ isMsisdnInCheck: false, isMsisdnValidForFAF: payload === null }),
  ),
  checkPhoneNoValidityError: on((error: unknown) => ({ error }), {
    isMsisdnInCheck: false,
    isMsisdnValidForFAF: false,
  }),

  topUpAttempt: on(
    (topUpData: TopUpData) => ({ topUpData }),
    (_, { topUpData }) => ({ ...PAYING, sentAmount: topUpData.topUpAmount }),
  ),
  /** Without a result when it was paid on the bank's page. */
  topUpSuccess: on(
    (payload: PaymentResult, showFlexJourneyDebtPaymentSuccess: boolean) => ({
      payload,
      showFlexJourneyDebtPaymentSuccess,
    }),
    (_, { payload, showFlexJourneyDebtPaymentSuccess }) =>
      showPaymentResult(
        payload,
        'topUpNoSavedCard',
        showFlexJourneyDebtPaymentSuccess ? 'topUpEiaDebtPaymentSuccess' : 'topUpSuccess',
      ),
  ),
  topUpError: on(toErrorPayload, (_, { isOutcomeUnknown }) => endPayment(isOutcomeUnknown)),

  topUpScratchCardAttempt: on((scratchCard: string, phoneNumber?: string | null) => ({ scratchCard, phoneNumber }), {
    spinnerLoading: true,
    isPaying: true,
    isOutcomeUnknown: false,
  }),
  topUpScratchCardSuccess: on(
    (payload: VoucherCredit) => ({ payload }),
    (_, { payload }) => ({
      scratchCardAmount: payload?.rechargedCredit ?? null,
      spinnerLoading: false,
      isPaying: false,
      modalContent: 'topUpScratchCardSuccess',
    }),
  ),
  topUpScratchCardError: on(
    (error?: { faultCode?: string }, isOutcomeUnknown = false) => ({ error, isOutcomeUnknown }),
    (_, { error, isOutcomeUnknown }) => ({
      spinnerLoading: false,
      isPaying: false,
      isOutcomeUnknown,
      scratchCardAmount: null,
      scratchCardErrorMessage: TOP_UP_CODE_FAULTS[error?.faultCode ?? ''] ?? topUpTexts.invalidCode,
      modalContent: 'topUpScratchCardFailure',
    }),
  ),
}));
