import { slice } from './slice';

/** "at the bank": its pages are open. */
type PaymentState = 'running' | 'at the bank' | 'done' | 'unanswered' | 'refused';

/** An amount that is another one once the payment is counted. */
export interface Change {
  /** Such as "credit 0700100103". */
  figure: string;
  by: number;
  /** What it was before. If nobody knows, the back end is taken not to have counted yet. */
  from?: number;
}

/** Whether an amount has come nearer to what it is after the change. */
export const isReflectedIn = ({ from, by }: Change, amount: number) =>
  from !== undefined && Math.abs(amount - from - by) < Math.abs(amount - from);

/** The fields of a record that are different once the payment is counted. */
interface Renewal {
  /** Such as "flex plan 0700100109". */
  record: string;
  fields: object;
}

/** One try to pay for something, or to do what can't be taken back. */
export interface Payment {
  id: number;
  /** What is paid, and for whom: a text that one function of its feature makes, such as `creditKey`. */
  what: string;
  /** The customer who finds it again after a log-out. Empty: nobody does. */
  by?: string;
  state: PaymentState;
  /** When it came to stand like this. */
  since: number;
  changes: (Change | Renewal)[];
}

export const INITIAL_STATE = {
  /** The latest word last. The next try doesn't wipe out what was paid a minute ago. */
  log: [] as Payment[],
};
type Payments = Readonly<typeof INITIAL_STATE>;

/** After this time the back ends mostly count a payment themselves. */
export const SETTLEMENT_MS = 5 * 60_000;
/** How long the customer is told of a payment: some back ends take longer to show it, and nobody shall pay twice. */
const STATUS_LIFETIME_MS = 30 * 60_000;
const isOpen = ({ state }: Payment) => state === 'running' || state === 'at the bank';
/** `Math.abs`: else a payment would last for hours after the phone's clock was set back. */
const isRecent = (payment: Payment, maxAgeMs: number) =>
  isOpen(payment) || Math.abs(Date.now() - payment.since) < maxAgeMs;

export const { Actions: PaymentLogActions, reducer: paymentsReducer } = slice('payments', INITIAL_STATE, (on) => ({
  beginPayment: on(
    (id: number, what: string, by = '') => ({ id, what, by }),
    ({ log }, { id, what, by }) => ({
      log: [
        ...log.filter((payment) => isRecent(payment, STATUS_LIFETIME_MS)),
        { id, what, by, state: 'running', since: Date.now(), changes: [] } satisfies Payment,
      ],
    }),
  ),
  notePayment: on(
    /**
     * Without `changes` those noted before stay. `outcome` isn't stored: the worker that waits for it reads it from the
     * action.
     */
    (id: number, state: PaymentState, changes?: Payment['changes'], outcome?: unknown) => ({
      id,
      state,
      changes,
      outcome,
    }),
    ({ log }, { id, state, changes }) => {
      const payment = log.find((one) => one.id === id);
      if (!payment) return {};
      const noted = { ...payment, state, changes: changes ?? payment.changes, since: Date.now() };
      return { log: [...log.filter((one) => one !== payment), noted] };
    },
  ),
  /** What was bought has been ended again. It can be bought anew; what it cost stays counted. */
  endPurchase: on(
    (what: string) => ({ what }),
    ({ log }, { what }) => ({
      log: log.map((payment) => (payment.what === what ? { ...payment, what: `${what}, ended` } : payment)),
    }),
  ),
  /** Only a saga reacts. The page, its address or its text, says that it was paid, couldn't be opened, or was left. */
  leaveBank: on((page: string, state: 'done' | 'refused' | 'unanswered') => ({ page, state })),
}));

/** After a restart nobody waits for an answer any more. The customer hears so from then on, however long they were away. */
export const restorePayments = ({ log }: Payments): Payments => ({
  log: log.map((payment) => (isOpen(payment) ? { ...payment, state: 'unanswered', since: Date.now() } : payment)),
});

/** What a log-out leaves for the customer's return. */
export const getPaymentsToKeep = ({ log }: Payments) => restorePayments({ log: log.filter(({ by }) => by) });

/** The payments that a customer who signs in finds again. */
export const getCustomerPayments = ({ log }: Payments, customer: string): Payments => ({
  log: log.filter(({ by }) => by === customer),
});

const getAttempts = ({ log }: Payments, paymentKey: string, maxAgeMs = STATUS_LIFETIME_MS) =>
  log.filter((payment) => payment.what === paymentKey && payment.state !== 'refused' && isRecent(payment, maxAgeMs));

/** The try that runs: the same isn't sent a second time. */
export const findRunningPayment = (payments: Payments, paymentKey: string) =>
  getAttempts(payments, paymentKey).find(({ state }) => state === 'running');

/**
 * Returns the state of the last attempt in the last 30 minutes, or a shorter time. A declined attempt doesn't hide those
 * before it. A purchase that a later one has replaced can be made again, so it has no state any more.
 */
export function getPaymentStatus(
  payments: Payments,
  paymentKey: string,
  maxAgeMs?: number,
): 'running' | 'done' | 'unanswered' | undefined {
  if (findRunningPayment(payments, paymentKey)) return 'running';
  const last = getAttempts(payments, paymentKey, maxAgeMs).at(-1);
  if (last?.state === 'done') return isReplaced(payments, last) ? undefined : 'done';
  return last && 'unanswered';
}

/** The last try to pay a bill, if nobody has said what became of it and the amount now due shows that it was paid. */
export function findUnconfirmedPayment(payments: Payments, billKey: string, amountDue: number): Payment | undefined {
  const last = getAttempts(payments, billKey).at(-1);
  const isShown = last?.changes.some(
    (one) => 'figure' in one && one.figure === billKey && isReflectedIn(one, amountDue),
  );
  return isShown && last?.state === 'unanswered' ? last : undefined;
}

const getDoneChanges = (log: Payments['log']) =>
  log.filter(({ state }) => state === 'done').flatMap(({ changes }) => changes);

const mergeFields = (changes: Payment['changes'], recordKey: string): Record<string, unknown> =>
  Object.assign({}, ...changes.map((change) => 'record' in change && change.record === recordKey && change.fields));

/** Whether a later payment has set other values, such as another Flex plan. */
const isReplaced = ({ log }: Payments, { changes }: Payment) =>
  changes.some((change) => {
    if (!('record' in change)) return false;
    const latestFields = mergeFields(getDoneChanges(log), change.record);
    return Object.entries(change.fields).some(([name, value]) => latestFields[name] !== value);
  });

const getRecentChanges = ({ log }: Payments) =>
  getDoneChanges(log.filter((payment) => isRecent(payment, SETTLEMENT_MS)));

/** Returns a record with all payments of the last minutes included. */
export function applyRecordChanges<T extends object>(payments: Payments, recordKey: string, reportedRecord: T): T {
  const fields = mergeFields(getRecentChanges(payments), recordKey);
  return Object.keys(fields).length > 0 ? { ...reportedRecord, ...fields } : reportedRecord;
}

const getAmountChanges = (payments: Payments, amountKey: string) =>
  getRecentChanges(payments).flatMap((change) => ('figure' in change && change.figure === amountKey ? change : []));

const roundToCents = (amount: number) => Math.round(amount * 100) / 100;

/** What an amount comes to by what was paid in the last minutes, if that is known without asking. */
export function getExpectedAmount(payments: Payments, amountKey: string): number | undefined {
  const changes = getAmountChanges(payments, amountKey);
  const from = changes[0]?.from;
  return from === undefined ? undefined : roundToCents(changes.reduce((amount, { by }) => amount + by, from));
}

/**
 * Returns an amount with all payments of the last minutes included. The back end may have counted only the first of them:
 * we take the number that explains the reported amount best, because the user may also have spent something.
 */
export function applyAmountChanges(payments: Payments, amountKey: string, reportedAmount: number): number {
  const changes = getAmountChanges(payments, amountKey);
  let amount = changes[0]?.from ?? reportedAmount;
  /** Indexed by the number of payments counted. */
  const amounts = [amount, ...changes.map(({ by }) => (amount += by))];
  // Credit above what those payments can explain shows that more of them are counted, however much of it was spent.
  const explained = amounts.filter(
    (_, count) => roundToCents(reportedAmount) <= roundToCents(Math.max(...amounts.slice(0, count + 1))),
  );
  const nearest = (explained.length > 0 ? explained : amounts).reduce((one, other) =>
    Math.abs(other - reportedAmount) <= Math.abs(one - reportedAmount) ? other : one,
  );
  return roundToCents(reportedAmount + amount - nearest);
}
