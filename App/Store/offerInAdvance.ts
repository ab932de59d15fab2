import { nationalNumber } from '../Customer/msisdn';
import type { FlexCartRequest } from './quoFlex';
import { anything, type Infer, number, numericAmount, optional, parseAmount, record, text } from './schema';
import { noPayload, slice } from './slice';

/** Why the standing is asked for: the customer looks at it, or wants the Flex plan, for which nothing may be owed. */
type CreditJourney = { type: '' } | { type: 'QuoFlex'; data: FlexCartRequest };
const NO_JOURNEY: CreditJourney = { type: '' };

/** How the number stands, by the back end's figure. */
export const ELIGIBILITY_CODES = {
  switchedOn: -1,
  /** Credit was advanced: it goes back before anything else. */
  owesNow: 5,
  canBeUsed: [-1, 0, 4],
  needsRenewals: [1, 2, 3],
  needsCreditBack: [6, 7],
};
const { switchedOn, canBeUsed, needsRenewals, needsCreditBack } = ELIGIBILITY_CODES;

export const eligibilityResponse = record({ value: anything });
type EligibilityResponse = Infer<typeof eligibilityResponse>;
export const getEligibilityCode = ({ value }: EligibilityResponse) => parseAmount(value) ?? Number.NaN;

function isEligible(value: number) {
  if (canBeUsed.includes(value)) return true;
  return [...needsRenewals, ...needsCreditBack].includes(value) ? false : null;
}

/** The credit that was advanced. */
const order = record({
  status: optional(number),
  /** In euro, as `debt` is. */
  credit: optional(numericAmount),
  credit_date: optional(text),
  debt: optional(numericAmount),
  last_refund_date: optional(text),
});
/** The back end gives the whole order, or only its status; null where there was none. */
const orderOrStatus: typeof order = (value, path) =>
  order(typeof value === 'object' && value !== null ? value : { status: value === null ? 0 : value }, path);
export const advanceOrder = record({ value: orderOrStatus });
type OrderResponse = Infer<typeof advanceOrder>;

/** The status of an order of which nothing is owed any more. */
export const GIVEN_BACK = 2;
/** Whether credit is owed, by the order's status; of others nothing is known. */
const OWED: Record<number, boolean> = { 0: false, 1: true, 2: false, 3: true, 4: false };

/** What goes back with each top-up of the number, in the log of payments. */
export const debtKey = (number?: string) => `debt ${nationalNumber(number)}`;

export const INITIAL_STATE = {
  /** Null: not known. */
  isEligible: null as boolean | null,
  /** What is missing are renewals, not credit that has to go back. */
  showSecondMessage: false,
  /** The service is on. Null after a lost answer, until that is known. */
  creditSwitch: false as boolean | null,
  loading: null as boolean | null,
  /** Despite its name: credit is owed. */
  noCredit: null as boolean | null,
  /** In euro, as `debt` is. */
  credit: '' as number | string,
  creditDate: '',
  debt: '' as number | string,
  lastRefundDate: '',
  isOrderLoading: false,
  /** The last question about the number got no answer, or none that says it. */
  hasFailed: false,
  /** The service is being switched on or off. */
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
        showSecondMessage: needsRenewals.includes(value),
        creditSwitch: value === switchedOn,
        loading: false,
      };
    },
  ),
  checkOfferEligibilityError: on((serverError: unknown) => ({ serverError }), {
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
      const noCredit = OWED[status ?? Number.NaN] ?? null;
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
  getEiaOrderError: on((serverError: unknown) => ({ serverError }), { isOrderLoading: false, hasFailed: true }),
  enableEiaAttempt: on(noPayload, SWITCHING),
  enableEiaSuccess: on((payload: unknown) => ({ payload }), { creditSwitch: true, isSwitching: false }),
  enableEiaError: on(toErrorPayload, endFailedSwitch),
  disableEiaAttempt: on(noPayload, SWITCHING),
  disableEiaSuccess: on((payload: unknown) => ({ payload }), { creditSwitch: false, isSwitching: false }),
  disableEiaError: on(toErrorPayload, endFailedSwitch),
}));

export const OfferInAdvanceSelectors = {
  ...Selectors,
  selectCreditForm: Selectors.selectCredit,
  selectCreditDateForm: Selectors.selectCreditDate,
  selectDebtForm: Selectors.selectDebt,
  selectLastRefundDateForm: Selectors.selectLastRefundDate,
};
