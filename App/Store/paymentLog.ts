import { getAge } from '../Platform/getAge';
import { slice } from './tools/slice';

/** "at the bank": the bank's page is open. "unanswered": the outcome is unknown. */
type PaymentState = 'running' | 'at the bank' | 'done' | 'unanswered' | 'refused';

/** An amount that the payment changes. */
export interface AmountChange {
  /** For example "credit 0700100103". */
  amountKey: string;
  by: number;
  /** The amount before the payment. If missing, we assume that the back end hasn't counted the payment yet. */
  from?: number;
}

/** How much credit, in euro, a phone may use while its payment is being checked. Other top-ups differ by more. */
const MAX_USED = 0.5;

/**
 * Whether an amount proves this change. It must match, because credit also rises for other reasons, for example if a
 * relative tops up the number. Without a match, the outcome stays unknown, and forms warn of paying twice.
 */
export function isReflectedIn({ from, by }: AmountChange, amount: number) {
  if (from === undefined) return false;
  const used = roundToCents(from + by - amount);
  return used >= 0 && used < Math.min(MAX_USED, Math.abs(by) / 2);
}

const roundToCents = (amount: number) => Math.round(amount * 100) / 100;

/** Fields of a record that the payment changes. */
interface RecordChange {
  /** For example "flex plan 0700100109". */
  recordKey: string;
  fields: object;
  /** Fields that identify the record before the payment, such as the previous plan. If missing, see `AmountChange`. */
  from?: object;
}

/** One attempt to pay for something, or to do something that can't be undone. */
export interface Payment {
  /** When it began, in ms since 1970. Increased if another payment began at the same time. */
  id: number;
  /** Identifies the purchase and its recipient. Each feature has a function that creates this key, such as `creditKey`. */
  paymentKey: string;
  /** The customer who sees it again after logging out and in. Empty if it ends with the session. */
  customer?: string;
  state: PaymentState;
  /** Whether the user has yet to enter the card on a page that hasn't opened. Until then, nothing can be paid. */
  isAwaitingPage?: boolean;
  /** When the state last changed, in ms since 1970. */
  since: number;
  changes: (AmountChange | RecordChange)[];
}

export const INITIAL_STATE = {
  /** Most recently changed last. Keeps earlier attempts, because their amounts may not be counted yet. */
  log: [] as Payment[],
};
type PaymentLog = Readonly<typeof INITIAL_STATE>;

/** After this time, in ms, back ends have usually counted a payment. */
export const SETTLEMENT_MS = 5 * 60_000;
/** How long forms mention a payment, in ms. Some back ends take longer to show it, and users might pay twice. */
const STATUS_LIFETIME_MS = 30 * 60_000;
const isOpen = ({ state }: Payment) => state === 'running' || state === 'at the bank';
const isRecent = (payment: Payment, maxAgeMs = STATUS_LIFETIME_MS) =>
  isOpen(payment) || getAge(payment.since) < maxAgeMs;

export const { Actions: PaymentLogActions, reducer: paymentLogReducer } = slice('paymentLog', INITIAL_STATE, (on) => ({
  beginPayment: on(
    (id: number, paymentKey: string, customer = '', isAwaitingPage = false): { payment: Payment } => ({
      payment: { id, paymentKey, customer, state: 'running', isAwaitingPage, since: Date.now(), changes: [] },
    }),
    ({ log }, { payment }) => ({ log: [...log.filter((previous) => isRecent(previous)), payment] }),
  ),
  notePayment: on(
    /** Without `changes`, the previous ones are kept. `outcome` isn't stored: sagas read it from the action. */
    (id: number, state: PaymentState, changes?: Payment['changes'], outcome?: unknown) => ({
      id,
      state,
      changes,
      outcome,
    }),
    ({ log }, { id, state, changes }) => {
      const payment = log.find((one) => one.id === id);
      if (!payment) return {};
      const updatedPayment = {
        ...payment,
        state,
        isAwaitingPage: false,
        changes: changes ?? payment.changes,
        since: Date.now(),
      };
      return { log: [...log.filter((one) => one !== payment), updatedPayment] };
    },
  ),
  /**
   * Allows buying something again after the user has ended it at this time. Its cost stays counted. If the response was slow,
   * they may already have bought it again.
   */
  endPurchase: on(
    (paymentKey: string, endedAt: number) => ({ paymentKey, endedAt }),
    ({ log }, { paymentKey, endedAt }) => ({
      log: log.map((payment) =>
        payment.paymentKey === paymentKey && payment.id <= endedAt
          ? { ...payment, paymentKey: `${paymentKey}, ended` }
          : payment,
      ),
    }),
  ),
  /** Handled by a saga. `page` is the URL or the HTML of the bank's page. */
  leaveBank: on((page: string, state: 'done' | 'refused' | 'unanswered') => ({ page, state })),
}));

/**
 * After a restart no saga waits for a response any more, so open payments get an unknown outcome, unless the user couldn't
 * pay yet. `since` is reset, so that the user sees this no matter how long the app was closed.
 */
export const restorePayments = ({ log }: PaymentLog): PaymentLog => ({
  log: log.map((payment) =>
    isOpen(payment)
      ? { ...payment, state: payment.isAwaitingPage ? 'refused' : 'unanswered', since: Date.now() }
      : payment,
  ),
});

/** Returns the payments to keep when the user logs out. */
export const getPaymentsToKeep = ({ log }: PaymentLog) =>
  restorePayments({ log: log.filter(({ customer }) => customer) });

/** Returns the payments that a customer sees again after signing in. */
export const getCustomerPayments = ({ log }: PaymentLog, customer: string): PaymentLog => ({
  log: log.filter((payment) => payment.customer === customer),
});

/** Whether the outcome of any payment is still awaited, or was reported in the last `maxAgeMs`. */
export const hasRecentPayment = ({ log }: PaymentLog, maxAgeMs: number) =>
  log.some((payment) => isRecent(payment, maxAgeMs));

const getAttempts = ({ log }: PaymentLog, paymentKey: string, maxAgeMs?: number) =>
  log.filter(
    (payment) => payment.paymentKey === paymentKey && payment.state !== 'refused' && isRecent(payment, maxAgeMs),
  );

/** Returns the running attempt, so that the same payment isn't sent twice. */
export const findRunningPayment = (paymentLog: PaymentLog, paymentKey: string) =>
  getAttempts(paymentLog, paymentKey).find(({ state }) => state === 'running');

/**
 * Returns the status of the last attempt made in the last 30 minutes, or in `maxAgeMs`. Ignores declined attempts.
 * Undefined if a later purchase has replaced this one, because it can then be made again.
 */
export function getPaymentStatus(
  paymentLog: PaymentLog,
  paymentKey: string,
  maxAgeMs?: number,
): 'running' | 'done' | 'unanswered' | undefined {
  if (findRunningPayment(paymentLog, paymentKey)) return 'running';
  const last = getAttempts(paymentLog, paymentKey, maxAgeMs).at(-1);
  if (last?.state === 'done') return isReplaced(paymentLog, last) ? undefined : 'done';
  return last && 'unanswered';
}

/**
 * Like `getPaymentStatus`, for a change that a later payment undoes. Undefined once that payment has begun, because it may
 * have been made even if there is no response.
 */
export function getStatusUnlessUndone(paymentLog: PaymentLog, changeKey: string, undoKey: string, maxAgeMs: number) {
  const lastId = getAttempts(paymentLog, changeKey, maxAgeMs).at(-1)?.id ?? 0;
  const isUndone = getAttempts(paymentLog, undoKey).some(({ id }) => id > lastId);
  return isUndone ? undefined : getPaymentStatus(paymentLog, changeKey, maxAgeMs);
}

/** Returns the last attempt to pay a bill if its outcome is unknown but the amount due shows that it succeeded. */
export function findUnconfirmedPayment(
  paymentLog: PaymentLog,
  billKey: string,
  amountDue: number,
): Payment | undefined {
  const last = getAttempts(paymentLog, billKey).at(-1);
  const isShown = last?.changes.some(
    (one) => 'amountKey' in one && one.amountKey === billKey && isReflectedIn(one, amountDue),
  );
  return isShown && last?.state === 'unanswered' ? last : undefined;
}

const getDonePayments = ({ log }: PaymentLog, maxAgeMs = Number.POSITIVE_INFINITY) =>
  log.filter((payment) => payment.state === 'done' && isRecent(payment, maxAgeMs));

const getRecordChanges = (payments: Payment[], recordKey: string) =>
  payments.flatMap(({ changes }) =>
    changes.flatMap((change) => ('recordKey' in change && change.recordKey === recordKey ? change : [])),
  );

const mergeFields = (recordChanges: RecordChange[]): Record<string, unknown> =>
  Object.assign({}, ...recordChanges.map(({ fields }) => fields));

/** Whether a later payment has set other values, such as another Flex plan. */
const isReplaced = (paymentLog: PaymentLog, { changes }: Payment) =>
  changes.some((change) => {
    if (!('recordKey' in change)) return false;
    const latestFields = mergeFields(getRecordChanges(getDonePayments(paymentLog), change.recordKey));
    return Object.entries(change.fields).some(([name, value]) => latestFields[name] !== value);
  });

/** Returns a record with the changes of recent payments that the back end hasn't counted yet. */
export function applyRecordChanges<T extends object>(paymentLog: PaymentLog, recordKey: string, reportedRecord: T): T {
  const recordChanges = getRecordChanges(getDonePayments(paymentLog, SETTLEMENT_MS), recordKey);
  // The first change that the record doesn't include yet. If none matches, the record stays as it is, because it may
  // already include a later payment that got no response.
  const firstMissing = recordChanges.findIndex(({ from = {} }) =>
    Object.entries(from).every(([name, value]) => String(reportedRecord[name as keyof T]) === String(value)),
  );
  return firstMissing < 0 ? reportedRecord : { ...reportedRecord, ...mergeFields(recordChanges.slice(firstMissing)) };
}

/**
 * Returns the amounts that the back end may report, indexed by the number of recent payments that it has counted.
 * `initialAmount` is used if we don't know the amount before the first payment.
 */
function getPossibleAmounts(paymentLog: PaymentLog, amountKey: string, initialAmount = Number.NaN): number[] {
  const allChanges = getDonePayments(paymentLog, SETTLEMENT_MS).flatMap(({ id, since, changes }) =>
    changes.flatMap((change) =>
      'amountKey' in change && change.amountKey === amountKey ? { ...change, id, since } : [],
    ),
  );
  // While a payment is running, the amount before the next one may already include it.
  const amountChanges = allChanges.filter(
    (change) =>
      !allChanges.some(
        ({ id, from }) => id > change.id && id < change.since && from !== undefined && isReflectedIn(change, from),
      ),
  );
  let amount = amountChanges[0]?.from ?? initialAmount;
  let spent = 0; // negative if another person has topped up the number
  const unspentAmounts = [amount];
  for (const [index, { id, from = amount - spent, by }] of amountChanges.entries()) {
    // The amount before a payment shows what was spent since the previous one, unless they overlapped.
    if (index > 0 && id >= amountChanges[index - 1].since) spent = amount - from;
    amount += by;
    unspentAmounts.push(amount);
  }
  return unspentAmounts.map((unspent) => roundToCents(unspent - spent));
}

/** Returns the amount that recent payments lead to, or undefined if we don't know where it started. */
export function getExpectedAmount(paymentLog: PaymentLog, amountKey: string): number | undefined {
  const [amount] = getPossibleAmounts(paymentLog, amountKey).slice(-1);
  return Number.isNaN(amount) ? undefined : amount;
}

/**
 * Returns an amount with all recent payments included. The back end may have counted only the first of them. We assume
 * the number that explains the reported amount best, because the user may also have spent credit.
 */
export function applyAmountChanges(paymentLog: PaymentLog, amountKey: string, reportedAmount: number): number {
  const amounts = getPossibleAmounts(paymentLog, amountKey, reportedAmount);
  // Spending only reduces the credit. So if the reported amount is above all amounts up to `count`, more payments are
  // counted.
  const reachableAmounts = amounts.filter(
    (_, count) => roundToCents(reportedAmount) <= Math.max(...amounts.slice(0, count + 1)),
  );
  const nearest = (reachableAmounts.length > 0 ? reachableAmounts : amounts).reduce((one, other) =>
    Math.abs(other - reportedAmount) <= Math.abs(one - reportedAmount) ? other : one,
  );
  return roundToCents(reportedAmount + amounts[amounts.length - 1] - nearest);
}
