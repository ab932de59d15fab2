// biome-ignore-all lint/suspicious/noExplicitAny: redux-saga types what a yield gives back as any
import type { Action } from 'redux';
import type { Task } from 'redux-saga';
import { cancel, delay, fork, put, race, spawn, take } from 'redux-saga/effects';
import { getCustomerId, isSameLine } from '../../Customer/appUser';
import { ApiError, reportUnexpectedError, toApiError } from '../../Services/apiResponse';
import { LOG_OUT_TYPES } from '../../Store/auth';
import { hasPaymentPage, type PaymentResult } from '../../Store/payment';
import { findRunningPayment, type Payment, PaymentLogActions, SETTLEMENT_MS } from '../../Store/payments';
import type { RootState } from '../../Store/reducers';
import type { ActionOf } from '../../Store/slice';
import { call, cancelOn, ended, select } from './effects';
import { retryUntilResponse } from './retryUntilResponse';

/**
 * All that costs, and most of what can't be taken back, goes through `runPayment`:
 *
 *     const { state, fault } = yield* runPayment({
 *       paymentKey: creditKey(number),
 *       send: () => topUpService.topUpNumber(data),
 *       show: function* (answer) { yield put(TopUpActions.topUpSuccess(answer, false)); },
 *       refreshAndVerify: …,
 *       minutesToCount: 2,
 *     });
 *
 * The worker goes on when the outcome is known, the bank's pages included. The payment outlives it: whoever closes the
 * sheet or chooses another line hears no more of it, but the log does, and the form tells from it (`PaymentStatusNote`).
 */
export interface Payable<Answer> {
  paymentKey: Payment['what'];
  /** The amounts that it changes. For some minutes the back ends tell the old ones, and the app corrects them. */
  changes?: (answer?: NoInfer<Answer>) => Payment['changes'];
  send: () => Promise<Answer>;
  /** Leads to the bank's page that the answer asks for. Gives false where the customer has gone: then nothing is paid. */
  show?: (answer: NoInfer<Answer>) => unknown;
  /** The log-out forgets it: `paymentKey` holds a person's name, or doesn't say whose it is. */
  isOfSession?: boolean;
  /** Where the answer holds that page, unless it is the answer itself. */
  pageOf?: (answer: NoInfer<Answer>) => PaymentResult;
  /** A new card is entered on a page: without one, nothing was paid. */
  isHostedPage?: boolean;
  /**
   * Reads quietly what it changes: an emptied state would close the open sheet, a banner lie over the success. Gives true
   * if that shows that it was paid.
   */
  refreshAndVerify?: () => unknown;
  /** Tells the customer, who has heard that nobody knows, that it was done after all. */
  onLateSuccess?: () => unknown;
  /** Minutes after which the changed figures are read once more. */
  minutesToCount?: number;
}

interface Outcome<Answer> {
  state: 'done' | 'unanswered' | 'refused';
  /** Absent when the bank's page was left, or couldn't be opened. */
  fault?: ApiError;
  /** Absent when it was paid on the bank's page, or what was read anew has shown it. */
  answer?: Answer;
}

const MINUTE = 60_000;
/** How long `refreshAndVerify` may take before the customer is told that the outcome isn't known. It goes on after that. */
const TIMEOUT_MS = 10_000;

let latestId = 0;

export function* runPayment<Answer>(purchase: Payable<Answer>): Generator<any, Outcome<Answer>, any> {
  const { paymentKey } = purchase;
  const customer = { isWaiting: true };
  let { id } = (yield* select(({ payments }) => findRunningPayment(payments, paymentKey))) ?? {};
  if (id === undefined) {
    id = latestId = Math.max(latestId + 1, Date.now()); // those of the last run are remembered
    const { user } = yield* select(({ auth }) => auth);
    const by = user && !purchase.isOfSession ? getCustomerId(user) : '';
    yield put(PaymentLogActions.beginPayment(id, paymentKey, by));
    yield spawn(seeThrough<Answer>, { id, purchase, customer });
  }
  try {
    return (yield take((action: Action) => isNote(action) && action.id === id && action.outcome !== undefined)).outcome;
  } finally {
    customer.isWaiting = false;
  }
}

const isNote = (action: Action): action is ActionOf<typeof PaymentLogActions.notePayment> =>
  action.type === PaymentLogActions.notePayment.type;

interface Errand<Answer> {
  id: number;
  purchase: Payable<Answer>;
  customer: { isWaiting: boolean };
}

/** Goes on until the log-out, even if nobody waits for it any more. */
function* seeThrough<Answer>(errand: Errand<Answer>): Generator<any, void, any> {
  try {
    yield* cancelOn<Errand<Answer>>(LOG_OUT_TYPES, carryOut)(errand);
  } catch (error) {
    const outcome = { state: 'unanswered', fault: toApiError(error) } as const;
    yield put(PaymentLogActions.notePayment(errand.id, outcome.state, [], outcome));
  }
}

function* carryOut<Answer>({ id, purchase, customer }: Errand<Answer>): Generator<any, void, any> {
  const { paymentKey, changes, show = () => false, refreshAndVerify, minutesToCount } = purchase;
  const line = yield* select(({ auth }) => auth.user);
  const note = (state: Payment['state']) => put(PaymentLogActions.notePayment(id, state));
  /** The customer has heard that nobody knows. */
  let isOutcomeUnknown = false;
  function* endDoubt() {
    if (isOutcomeUnknown && purchase.onLateSuccess) yield fork(purchase.onLateSuccess);
    isOutcomeUnknown = false;
  }
  /** Whether the customer has tried again meanwhile: what is seen then comes of that try, which tells it. */
  const isRepeated = ({ payments: { log } }: RootState) =>
    log.some((later) => later.what === paymentKey && later.id > id && later.state !== 'refused');
  function* findOut(isAwaited: boolean) {
    if (!(yield* isSeen(isAwaited)) || !isOutcomeUnknown || (yield* select(isRepeated))) return;
    yield note('done');
    yield* endDoubt();
  }

  /** Reads what it changes. Whether that shows that it was paid; nothing if nobody answers while the customer waits. */
  function* isSeen(isAwaited = true) {
    if (!refreshAndVerify || !isSameLine(yield* select(({ auth }) => auth.user), line)) return false;
    try {
      const { isLate, seen } = yield race({
        seen: call(retryUntilResponse, refreshAndVerify),
        ...(isAwaited && { isLate: delay(TIMEOUT_MS) }),
        isOver: call(ended, 'line'), // else it would be stored as the next one's
      });
      return isLate ? undefined : seen === true;
    } catch (error) {
      reportUnexpectedError(error); // what is known is told all the same
      return false;
    }
  }
  function* end(told: Outcome<Answer>) {
    const seen = told.state === 'unanswered' && (yield* isSeen());
    const outcome: Outcome<Answer> = seen ? { state: 'done' } : told;
    const { state, answer } = outcome;
    const counted = state === 'done' ? changes?.(answer) : undefined;
    yield put(PaymentLogActions.notePayment(id, state, counted, outcome));
    if (state === 'done') yield* endDoubt();
    else isOutcomeUnknown = state === 'unanswered';
    // The former amounts are corrected; and what was asked for in a dead spot is asked again.
    if (state === 'done' || seen === undefined) yield* findOut(false);
  }

  const silence: Task = yield fork(function* () {
    yield delay(MINUTE);
    yield* end({ state: purchase.isHostedPage ? 'refused' : 'unanswered', fault: new ApiError() });
  });
  let outcome = yield* ask(purchase);
  yield cancel(silence);
  if (outcome.page) {
    yield put(PaymentLogActions.notePayment(id, 'at the bank', changes?.())); // a restart may find them made
    const isShown = customer.isWaiting && (yield call(show, outcome.answer as Answer)) !== false;
    outcome = { state: isShown ? (yield take(isEndOf(outcome.page))).state : 'refused' };
    if (outcome.state === 'unanswered') yield note('running'); // nobody pays again before it has been looked at
  }
  yield* end(outcome);
  if (outcome.state === 'refused' || !minutesToCount) return;
  yield delay(minutesToCount * MINUTE);
  yield* findOut(true);
  yield delay(SETTLEMENT_MS - minutesToCount * MINUTE);
  yield* isSeen(); // the back end's own figures: they are corrected no more
}

const isEndOf = (page: string) => (action: Action) =>
  action.type === PaymentLogActions.leaveBank.type &&
  (action as ActionOf<typeof PaymentLogActions.leaveBank>).page === page;

/** An answer with a page is an outcome only once that has closed. */
function* ask<Answer>(purchase: Payable<Answer>): Generator<any, Outcome<Answer> & { page?: string }, any> {
  const { send, isHostedPage, pageOf = (answer) => answer as PaymentResult } = purchase;
  try {
    const answer: Answer = yield* call(send);
    const page = pageOf(answer);
    if (isHostedPage && !hasPaymentPage(page)) throw new Error('no page to enter the card on');
    return { state: 'done', answer, page: page?.url3DS || page?.htmlForm };
  } catch (error) {
    const fault = toApiError(error);
    return { state: fault.isOutcomeUnknown && !isHostedPage ? 'unanswered' : 'refused', fault };
  }
}
