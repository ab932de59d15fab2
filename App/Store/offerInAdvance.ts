import { toNationalNumber } from '../Customer/msisdn';
import type { FlexCartRequest } from './quoFlex';
import { anything, type Infer, number, numericAmount, optional, parseAmount, record, shownDate } from './tools/schema';
import { noPayload, serverErrorPayload, slice } from './tools/slice';

/**
 * Why the eligibility is checked: the user opened the screen, or wants to order Flex, for which they must not owe
 * credit.
 */
type CreditJourney = { type: '' } | { type: 'QuoFlex'; data: FlexCartRequest };
const NO_JOURNEY: CreditJourney = { type: '' };

export const ELIGIBILITY_CODES = {
  enabled: -1,
  /** The user has to repay an advance first. */
  owesAdvance: 5,
  eligible: [-1, 0, 4],
  tooFewRenewals: [1, 2, 3],
  mustRepayFirst: [6, 7],
};
const { enabled, eligible, tooFewRenewals, mustRepayFirst } = ELIGIBILITY_CODES;

export const eligibilityResponse = record({ value: anything });
type EligibilityResponse = Infer<typeof eligibilityResponse>;
export const getEligibilityCode = ({ value }: EligibilityResponse) => parseAmount(value) ?? Number.NaN;

function isEligible(value: number) {
  if (eligible.includes(value)) return true;
  return [...tooFewRenewals, ...mustRepayFirst].includes(value) ? false : null;
}

/** The user's last advance. */
const order = record({
  status: optional(number),
  /** In euro, like `debt`. */
  credit: optional(numericAmount),
  credit_date: optional(shownDate),
  debt: optional(numericAmount),
  last_refund_date: optional(shownDate),
});
/** The back end returns the order, only its status, or null if there was none. */
const orderOrStatus: typeof order = (value, path) =>
  order(typeof value === 'object' && value !== null ? value : { status: value === null ? 0 : value }, path);
export const advanceOrder = record({ value: orderOrStatus });
type OrderResponse = Infer<typeof advanceOrder>;

/** Status of a repaid order. */
export const REPAID_STATUS = 2;
/** Whether credit is owed, keyed by order status. Unknown for any other status. */
const IS_CREDIT_OWED: Record<number, boolean> = { 0: false, 1: true, 2: false, 3: true, 4: false };

/** Payment log key for the credit that a number owes. Each top-up repays it. */
export const debtKey = (number?: string) => `debt ${toNationalNumber(number)}`;

export const INITIAL_STATE = {
  /** Null if unknown, or while the user owes credit. */
  isEligible: null as boolean | null,
  /** Whether the user isn't eligible because of too few renewals, and not because of owed credit. */
  showSecondMessage: false,
  /** Whether the service is on. Null if a change got no response, until the status is reloaded. */
  creditSwitch: false as boolean | null,
  loading: null as boolean | null,
  /** Despite its name, whether the user owes credit. */
  noCredit: null as boolean | null,
  /** In euro, like `debt`. */
  credit: '' as number | string,
  creditDate: '',
  debt: '' as number | string,
  lastRefundDate: '',
  isOrderLoading: false,
  /** Whether the last request failed or returned an unknown status. */
  hasFailed: false,
  isSwitching: false,
};

const SWITCHING = { isSwitching: true };
const toErrorPayload = (serverError: { isOutcomeUnknown?: boolean }) => ({ serverError });
const endFailedSwitch = (_: unknown, { serverError }: ReturnType<typeof toErrorPayload>) => ({
  isSwitching: false,
  ...(serverError.isOutcomeUnknown && { creditSwitch: null }),
});

export const {
  Types: OfferInAdvanceTypes,
  Actions: OfferInAdvanceActions,
  Selectors,
  reducer: offerInAdvanceReducer,
} = slice('offerInAdvance', INITIAL_STATE, (on) => ({
  checkOfferEligibilityAttempt: on((journey = NO_JOURNEY) => ({ journey }), { loading: true, hasFailed: false }),
  checkOfferEligibilitySuccess: on(
    (payload: EligibilityResponse) => ({ payload }),
    (_, { payload }) => {
      const value = getEligibilityCode(payload);
      return {
        isEligible: isEligible(value),
        showSecondMessage: tooFewRenewals.includes(value),
        creditSwitch: value === enabled,
        loading: false,
      };
    },
  ),
  checkOfferEligibilityError: on(serverErrorPayload, {
    isEligible: null,
    loading: false,
    hasFailed: true,
  }),
  getEiaOrderAttempt: on(
    (journey = NO_JOURNEY) => ({ journey }),
    (_, { journey }) => (journey.type === '' ? { isOrderLoading: true, hasFailed: false } : {}),
  ),
  getEiaOrderSuccess: on(
    (payload: OrderResponse) => ({ payload }),
    (_, { payload }) => {
      const { status, credit, credit_date, debt, last_refund_date } = payload.value;
      const noCredit = IS_CREDIT_OWED[status ?? Number.NaN] ?? null;
      return {
        noCredit,
        hasFailed: noCredit === null,
        credit: credit ?? '',
        creditDate: credit_date || '',
        debt: debt ?? '',
        lastRefundDate: last_refund_date || '',
        isOrderLoading: false,
      };
    },
  ),
  getEiaOrderError: on(serverErrorPayload, { isOrderLoading: false, hasFailed: true }),
  forgetPrices: on(noPayload, INITIAL_STATE),
  enableEiaAttempt: on(noPayload, SWITCHING),
  enableEiaSuccess: on((payload: unknown) => ({ payload }), { creditSwitch: true, isSwitching: false }),
  enableEiaError: on(toErrorPayload, endFailedSwitch),
  disableEiaAttempt: on(noPayload, SWITCHING),
  disableEiaSuccess: on((payload: unknown) => ({ payload }), { creditSwitch: false, isSwitching: false }),
  disableEiaError: on(toErrorPayload, endFailedSwitch),
}));

/** Used only by the operator's other apps. */
export const OfferInAdvanceSelectors = {
  ...Selectors,
  selectCreditForm: Selectors.selectCredit,
  selectCreditDateForm: Selectors.selectCreditDate,
  selectDebtForm: Selectors.selectDebt,
  selectLastRefundDateForm: Selectors.selectLastRefundDate,
};
