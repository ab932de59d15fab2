import { toNationalNumber } from '../Customer/msisdn';
import { TOP_UP_CODE_FAULTS, topUpTexts } from '../Localisation/topUpTexts';
import { defineScheduleActions, NO_SCHEDULE } from './autoTopUp';
import type { Credit } from './dashboard';
import { hasPaymentPage, type PaymentResult } from './payment';
import { defineOfferActions, NO_OFFERS, type OfferChange, type Option } from './prepaidOffers';
import { amount, type Infer, list, numericAmount, optional, parseAmount, record } from './tools/schema';
import { type AnyField, errorPayload, noPayload, setField, slice } from './tools/slice';
import type { ScheduleOutcome, TopUpModalContent } from './topUpModalContent';

/** Available amounts in euro. */
export const TOP_UP_VALUES = [...Array.from({ length: 35 }, (_, i) => i + 1), 40, 45, 50, 60, 70, 80, 90, 100];
export const WHEEL_VALUES = TOP_UP_VALUES.map((value) => ({ value }));
export const DEFAULT_AMOUNT = 5;

const recommendedRecharges = list(record({ amount }));
export const recommendation = record({ recommendedRecharges });
type Recommended = Infer<typeof recommendedRecharges>;

export const leiAmounts = record({ amountRonWithVAT: numericAmount });
type LeiAmounts = Infer<typeof leiAmounts> & { amountRon?: number | string };

/** Nothing is required, because the code has been used by now, and an error would make the user enter it again. */
export const voucherCredit = optional(record({ rechargedCredit: optional(amount) }));
export type VoucherCredit = Infer<typeof voucherCredit>;

/** Returns the recommended amount if the wheel contains it, otherwise the default. */
function proposedAmount([first]: Recommended) {
  const value = first?.amount as number;
  return TOP_UP_VALUES.includes(value) ? value : DEFAULT_AMOUNT;
}

/** Payment log key for a number's credit, and for its top-ups. */
export const creditKey = (number?: string) => `credit ${toNationalNumber(number)}`;

/** Payment log key for an option. */
export const optionKey = (offerId?: number | string, number?: string) =>
  `option ${offerId} ${toNationalNumber(number)}`;

/** An option that a customer has. The dates and instances tell it from the same option bought again. */
export interface ActiveOption {
  offerId: number | string;
  startDate?: string | null;
  instanceId?: number | string | null;
  isRenewable?: boolean;
  /** Whether a request to end the renewal got no response, so that it may have ended. */
  isRenewalUnknown?: boolean;
}

/**
 * Payment log key for ending an option, or only its renewal. Ending the renewal affects all instances, also one that the
 * gateway doesn't list yet.
 */
export const optionEndKey = (
  { offerId, startDate, instanceId }: ActiveOption,
  isRenewalOnly: boolean,
  number?: string,
) => {
  const key = optionKey(offerId, number);
  return isRenewalOnly ? `renewal of ${key}` : ['end of', key, startDate, instanceId].join(' ');
};

/** Purchase for which the top-up sheet is open. Amounts are in euro. */
export type Purchase =
  /** The user chooses the amount. */
  | { kind: 'credit' }
  | { kind: 'missing credit' | 'debt'; amount: string }
  /** The option is `selectedOffer`. */
  | { kind: 'option'; isFromCredit: boolean }
  | { kind: 'Flex plan' };

export interface TopUpData {
  topUpAmount: number | string;
  cardToken: string | null;
  saveCreditCard: boolean;
  directPaymentWithNewCard: boolean | null;
  /** Only set if another number is topped up. */
  phoneNumberFAF?: string | null;
  emailFAF?: string | null;
  /** The payer's data. Overrides the data in the account. */
  topUpEmail?: string | null;
  topUpFirstName?: string | null;
  topUpLastName?: string | null;
}

/** Card payment for an option. */
export interface OfferPaymentData {
  offerId: Option['offerId'];
  saveCreditCard: boolean;
  directPaymentWithNewCard: boolean | null;
  tokenId?: string;
  topUpEmail: string;
  topUpFirstName: string;
  topUpLastName: string;
}

export const INITIAL_STATE = {
  /** Selected tab of the top-up dashboard: 0 cost control, 1 options, 2 history, 3 services. */
  customScene: null as number | null,
  /** Content of the top-up sheet. Kept while the sheet is closed. */
  modalContent: 'topUpData' as TopUpModalContent | ScheduleOutcome,
  isModalVisible: false,
  /** Whether the user is editing the payer's data. */
  isTopUpDataEdit: false,
  /** Whether the amount is fixed, because it is what a purchase requires. Top-up codes can't be used then. */
  isFixedAmount: false,
  /** In euro. A string with two decimals if the amount is fixed. */
  topUpAmount: DEFAULT_AMOUNT as number | string,
  /** Amount of the last payment. `topUpAmount` follows the wheel, which may have moved since. */
  sentAmount: null as number | string | null,
  /** Amount that was last converted to lei, or is being converted. */
  convertedEuros: null as number | string | null,
  euroToRonAmount: null as number | string | null,
  euroToRonObj: null as LeiAmounts | null,
  balance: null as Credit['balance'] | null,
  balanceErr: true,
  balanceValidity: null as string | null,
  /** Balance according to the back end. It may not include a recent top-up yet. */
  usableBalance: null as Credit['balance'] | null,
  /** Time when the balance was loaded, in ms. */
  balanceTime: 0,
  /** Whether data for the sheet is loading. Two of its forms stay visible in the meantime. */
  spinnerLoading: true,
  /** Whether a payment is running. The sheet can't be closed in the meantime. */
  isPaying: false,
  /** Whether the last payment got no response, so that it may have been made. */
  isOutcomeUnknown: false,
  topUpHtml: '',
  topUpCreditUrl: '',
  topUpUrl3DS: null as string | null,
  isMsisdnValidForFAF: true,
  isMsisdnInCheck: false,
  /** Whether the number is only invalid because the back end couldn't check it. */
  hasMsisdnCheckFailed: false,
  scratchCardAmount: null as number | string | null,
  scratchCardErrorMessage: null as string | null,

  showTopUpDashboardHeader: true,
  ...NO_OFFERS,
  ...NO_SCHEDULE,

  /** Whether the user is buying an option. The form for the payer's data then continues with its payment. */
  isActivateOfferFlow: false,
  /** Whether the option is paid from the credit, and not by card. */
  activateOfferWithExistentCredit: true,
};

/**
 * Returns how much credit the selected offer still requires, in euro. 0 if the balance is unknown, so that the back end
 * decides.
 */
export function getMissingCredit({ selectedOffer, balance, balanceErr }: typeof INITIAL_STATE) {
  const credit = balanceErr ? undefined : parseAmount(balance);
  return credit === undefined ? 0 : Math.max(0, Number(selectedOffer?.offerPrice) - credit);
}

/** Whether the selected offer can't be bought yet, because the back end hasn't counted a recent top-up. */
export const isCreditPending = ({ selectedOffer, usableBalance, ...state }: typeof INITIAL_STATE) =>
  state.activateOfferWithExistentCredit && Number(selectedOffer?.offerPrice) > (parseAmount(usableBalance) ?? Infinity);

/** Returns the state while a payment is running, or after it has ended. */
const setPaying = (isPaying: boolean, isOutcomeUnknown = false) => ({
  isPaying,
  spinnerLoading: isPaying,
  isOutcomeUnknown,
  topUpUrl3DS: null,
});

/** Returns the state in which the sheet opens for a purchase. Nothing of the previous one remains. */
const startPurchase = (purchase: Purchase, modalContent: TopUpModalContent) => ({
  ...setPaying(false),
  modalContent,
  topUpAmount: 'amount' in purchase ? purchase.amount : DEFAULT_AMOUNT,
  isFixedAmount: 'amount' in purchase,
  isActivateOfferFlow: purchase.kind === 'option',
  activateOfferWithExistentCredit: purchase.kind !== 'option' || purchase.isFromCredit,
  isTopUpDataEdit: false,
  spinnerLoading: purchase.kind === 'credit' && modalContent === 'topUp', // until there is a recommended amount
});

const toErrorPayload = (error: unknown, isOutcomeUnknown = false) => ({ error, isOutcomeUnknown });

/**
 * Opens the bank's page, or otherwise the payment gateway's. Without either, the payment is complete. There is no
 * `result` if the user has paid on the bank's page.
 */
function showPaymentResult(result: PaymentResult, pageKey: TopUpModalContent, successKey: TopUpModalContent) {
  const { url3DS = null, htmlForm = '', successUrl = '' } = result ?? {};
  const page = { topUpUrl3DS: url3DS, topUpHtml: htmlForm, topUpCreditUrl: successUrl, modalContent: pageKey };
  return { ...setPaying(false), ...(hasPaymentPage(result) ? page : { modalContent: successKey }) };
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
  /** Without a purchase, shows another step of the current one. */
  setModalContent: on(
    (content: TopUpModalContent, purchase?: Purchase) => ({ content, purchase }),
    ({ isModalVisible, isPaying }, { content, purchase }) => {
      if (purchase) return startPurchase(purchase, content);
      const formState = { isTopUpDataEdit: content === 'topUpData', spinnerLoading: isPaying };
      return { modalContent: content, ...(isModalVisible && formState) };
    },
  ),
  showTopUpModal: on(
    (status: boolean) => ({ status }),
    ({ modalContent }, { status }) => ({
      isModalVisible: status,
      ...(!status && { ...startPurchase({ kind: 'credit' }, 'topUp'), modalContent }),
    }),
  ),
  setTopUpProps: on((...[prop, data]: AnyField<typeof INITIAL_STATE>) => ({ prop, data }), setField),

  getRecommendedTopUpValueAttempt: on(noPayload, { spinnerLoading: true }),
  getRecommendedTopUpValueSuccess: on(
    (payload: Recommended) => ({ payload }),
    (_, { payload }) => ({ spinnerLoading: false, topUpAmount: proposedAmount(payload) }),
  ),
  getRecommendedTopUpValueError: on(errorPayload, { spinnerLoading: false }),

  // Remove the previous result, so that it isn't shown for the new amount.
  convertEuroToRonAttempt: on(
    (amount: number | string) => ({ amount }),
    (_, { amount }) => ({ convertedEuros: amount, euroToRonAmount: null, euroToRonObj: null }),
  ),
  convertEuroToRonSuccess: on(
    (payload: LeiAmounts) => ({ payload }),
    (_, { payload }) => ({ euroToRonAmount: payload.amountRonWithVAT, euroToRonObj: payload }),
  ),
  convertEuroToRonError: on(errorPayload, { convertedEuros: null }),

  getBalanceAttempt: on(noPayload, { balanceErr: true }),
  getBalanceSuccess: on(
    (payload: Credit, time = Date.now()) => ({ payload, time }),
    (_, { payload: { balance, balanceValidity = null, usable = balance }, time }) => ({
      ...{ balance, usableBalance: usable, balanceValidity, balanceTime: time, balanceErr: false },
    }),
  ),
  getBalanceError: on(errorPayload, { balanceErr: true }),

  ...defineOfferActions(on),
  ...defineScheduleActions(on),

  activatePrepaidOfferRequest: on((data: OfferChange) => ({ data }), setPaying(true)),
  activatePrepaidOfferSuccess: on(
    (payload: 'activatePrepaidOfferSuccess') => ({ payload }),
    (_, { payload }) => ({ ...setPaying(false), modalContent: payload }),
  ),
  activatePrepaidOfferFailure: on(
    (payload: 'activatePrepaidOfferFailure', isOutcomeUnknown = false) => ({ payload, isOutcomeUnknown }),
    (_, { payload, isOutcomeUnknown }) => ({ ...setPaying(false, isOutcomeUnknown), modalContent: payload }),
  ),
  activateOfferByCardAttempt: on((offerData: OfferPaymentData) => ({ offerData }), setPaying(true)),
  activateOfferByCardSuccess: on(
    (payload: PaymentResult) => ({ payload }),
    (_, { payload }) => showPaymentResult(payload, 'activateOfferNoSavedCard', 'activatePrepaidOfferSuccess'),
  ),
  activateOfferByCardError: on(toErrorPayload, (_, { isOutcomeUnknown }) => ({
    ...setPaying(false, isOutcomeUnknown),
    modalContent: 'activatePrepaidOfferFailure',
  })),

  quoFlexManualPaymentAttempt: on(noPayload, setPaying(true)),
  quoFlexManualPaymentSuccess: on(
    (payload: PaymentResult) => ({ payload }),
    (_, { payload }) => showPaymentResult(payload, 'quoFlexManualPaymentNoSavedCard', 'quoFlexManualPaymentSuccess'),
  ),
  quoFlexManualPaymentError: on(toErrorPayload, (_, { isOutcomeUnknown }) => setPaying(false, isOutcomeUnknown)),

  checkPhoneNoValidityAttempt: on((phoneNo: string) => ({ phoneNo }), {
    isMsisdnInCheck: true,
    hasMsisdnCheckFailed: false,
  }),
  /** `payload` is only null for a prepaid number. */
  checkPhoneNoValiditySuccess: on(
    (payload: unknown) => ({ payload }),
    (_, { payload }) => ({ isMsisdnInCheck: false, isMsisdnValidForFAF: payload === null }),
  ),
  checkPhoneNoValidityError: on(
    (error?: { code?: string }) => ({ error }),
    (_, { error }) => ({
      isMsisdnInCheck: false,
      isMsisdnValidForFAF: false,
      hasMsisdnCheckFailed: error?.code === undefined,
    }),
  ),

  topUpAttempt: on(
    (topUpData: TopUpData) => ({ topUpData }),
    (_, { topUpData }) => ({ ...setPaying(true), sentAmount: topUpData.topUpAmount }),
  ),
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
  topUpError: on(toErrorPayload, (_, { isOutcomeUnknown }) => setPaying(false, isOutcomeUnknown)),

  topUpScratchCardAttempt: on(
    (scratchCard: string, phoneNumber?: string | null) => ({ scratchCard, phoneNumber }),
    setPaying(true),
  ),
  topUpScratchCardSuccess: on(
    (payload: VoucherCredit) => ({ payload }),
    (_, { payload }) => ({
      ...setPaying(false),
      scratchCardAmount: payload?.rechargedCredit ?? null,
      modalContent: 'topUpScratchCardSuccess',
    }),
  ),
  topUpScratchCardError: on(
    (error?: { faultCode?: string }, isOutcomeUnknown = false) => ({ error, isOutcomeUnknown }),
    (_, { error, isOutcomeUnknown }) => ({
      ...setPaying(false, isOutcomeUnknown),
      scratchCardAmount: null,
      scratchCardErrorMessage: TOP_UP_CODE_FAULTS[error?.faultCode ?? ''] ?? topUpTexts.invalidCode,
      modalContent: 'topUpScratchCardFailure',
    }),
  ),
}));
