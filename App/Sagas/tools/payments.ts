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
import { call, cancelOn, select, waitForEndOf } from './effects';
import { retryUntilResponse } from './retryUntilResponse';

/**
 * All that costs, and most of what can't be taken back, goes through `runPayment`:
 *
 *     const { state, error } = yield* runPayment({
 *       paymentKey: creditKey(number),
 *       send: () => topUpService.topUpNumber(data),
 *       showBankPage: function* (response) { yield put(TopUpActions.topUpSuccess(response, false)); },
 *       refreshAndVerify: …,
 *       refreshAfterMinutes: 2,
 *     });
 *
 * The worker goes on when the outcome is known, the bank's pages included. The payment outlives it: whoever closes the
 * sheet or chooses another line hears no more of it, but the log does, and the form tells from it (`PaymentStatusNote`).
 */
export interface PaymentOptions<ResponseData> {
  paymentKey: Payment['what'];
  /** The amounts that it changes. For some minutes the back ends tell the old ones, and the app corrects them. */
  getChanges?: (response?: NoInfer<ResponseData>) => Payment['changes'];
  send: () => Promise<ResponseData>;
  /** Leads to the bank's page that the answer asks for. Gives false where the customer has gone: then nothing is paid. */
  showBankPage?: (response: NoInfer<ResponseData>) => unknown;
  /** The log-out forgets it: `paymentKey` holds a person's name, or doesn't say whose it is. */
  isSessionOnly?: boolean;
  /** Where the answer holds that page, unless it is the answer itself. */
  getBankPage?: (response: NoInfer<ResponseData>) => PaymentResult;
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
  refreshAfterMinutes?: number;
}

interface Outcome<ResponseData> {
  state: 'done' | 'unanswered' | 'refused';
  /** Absent when the bank's page was left, or couldn't be opened. */
  error?: ApiError;
  /** Absent when it was paid on the bank's page, or what was read anew has shown it. */
  response?: ResponseData;
}

const MINUTE_MS = 60_000;
/** How long `refreshAndVerify` may take before the customer is told that the outcome isn't known. It goes on after that. */
const TIMEOUT_MS = 10_000;

let latestId = 0;

export function* runPayment<ResponseData>(
  options: PaymentOptions<ResponseData>,
): Generator<any, Outcome<ResponseData>, any> {
  const { paymentKey } = options;
  const caller = { isWaiting: true };
  let { id } = (yield* select(({ payments }) => findRunningPayment(payments, paymentKey))) ?? {};
  if (id === undefined) {
    id = latestId = Math.max(latestId + 1, Date.now()); // those of the last run are remembered
    const { user } = yield* select(({ auth }) => auth);
    const customerId = user && !options.isSessionOnly ? getCustomerId(user) : '';
    yield put(PaymentLogActions.beginPayment(id, paymentKey, customerId));
    yield spawn(runUntilLogOut<ResponseData>, { id, options, caller });
  }
  try {
    return (yield take(
      (action: Action) => isNotePaymentAction(action) && action.id === id && action.outcome !== undefined,
    )).outcome;
  } finally {
    caller.isWaiting = false;
  }
}

const isNotePaymentAction = (action: Action): action is ActionOf<typeof PaymentLogActions.notePayment> =>
  action.type === PaymentLogActions.notePayment.type;

interface PaymentTask<ResponseData> {
  id: number;
  options: PaymentOptions<ResponseData>;
  caller: { isWaiting: boolean };
}

/** Goes on until the log-out, even if nobody waits for it any more. */
function* runUntilLogOut<ResponseData>(task: PaymentTask<ResponseData>): Generator<any, void, any> {
  try {
    yield* cancelOn<PaymentTask<ResponseData>>(LOG_OUT_TYPES, processPayment)(task);
  } catch (error) {
    const outcome = { state: 'unanswered', error: toApiError(error) } as const;
    yield put(PaymentLogActions.notePayment(task.id, outcome.state, [], outcome));
  }
}

function* processPayment<ResponseData>({ id, options, caller }: PaymentTask<ResponseData>): Generator<any, void, any> {
  const { paymentKey, getChanges, showBankPage = () => false, refreshAndVerify, refreshAfterMinutes } = options;
  const initialUser = yield* select(({ auth }) => auth.user);
  const logState = (state: Payment['state']) => put(PaymentLogActions.notePayment(id, state));
  /** The customer has heard that nobody knows. */
  let isOutcomeUnknown = false;
  function* notifyLateSuccess() {
    if (isOutcomeUnknown && options.onLateSuccess) yield fork(options.onLateSuccess);
    isOutcomeUnknown = false;
  }
  /** Whether the customer has tried again meanwhile: what is seen then comes of that try, which tells it. */
  const hasNewerAttempt = ({ payments: { log } }: RootState) =>
    log.some((later) => later.what === paymentKey && later.id > id && later.state !== 'refused');
  function* resolveUnknownOutcome(hasTimeout: boolean) {
    if (!(yield* verifyPayment(hasTimeout)) || !isOutcomeUnknown || (yield* select(hasNewerAttempt))) return;
    yield logState('done');
    yield* notifyLateSuccess();
  }

  /** Reads what it changes. Whether that shows that it was paid; nothing if nobody answers while the customer waits. */
  function* verifyPayment(hasTimeout = true) {
    if (!refreshAndVerify || !isSameLine(yield* select(({ auth }) => auth.user), initialUser)) return false;
    try {
      const { isLate, seen } = yield race({
        seen: call(retryUntilResponse, refreshAndVerify),
        ...(hasTimeout && { isLate: delay(TIMEOUT_MS) }),
        isOver: call(waitForEndOf, 'line'), // else it would be stored as the next one's
      });
      return isLate ? undefined : seen === true;
    } catch (error) {
      reportUnexpectedError(error); // what is known is told all the same
      return false;
    }
  }
  function* finishPayment(initialOutcome: Outcome<ResponseData>) {
    const isVerified = initialOutcome.state === 'unanswered' && (yield* verifyPayment());
    const outcome: Outcome<ResponseData> = isVerified ? { state: 'done' } : initialOutcome;
    const { state, response } = outcome;
    const changes = state === 'done' ? getChanges?.(response) : undefined;
    yield put(PaymentLogActions.notePayment(id, state, changes, outcome));
    if (state === 'done') yield* notifyLateSuccess();
    else isOutcomeUnknown = state === 'unanswered';
    // The former amounts are corrected; and what was asked for in a dead spot is asked again.
    if (state === 'done' || isVerified === undefined) yield* resolveUnknownOutcome(false);
  }

  const timeoutTask: Task = yield fork(function* () {
    yield delay(MINUTE_MS);
    yield* finishPayment({ state: options.isHostedPage ? 'refused' : 'unanswered', error: new ApiError() });
  });
  let outcome = yield* sendPayment(options);
  yield cancel(timeoutTask);
  if (outcome.page) {
    yield put(PaymentLogActions.notePayment(id, 'at the bank', getChanges?.())); // a restart may find them made
    const isShown = caller.isWaiting && (yield call(showBankPage, outcome.response as ResponseData)) !== false;
    outcome = { state: isShown ? (yield take(isLeaveBankAction(outcome.page))).state : 'refused' };
    if (outcome.state === 'unanswered') yield logState('running'); // nobody pays again before it has been looked at
  }
  yield* finishPayment(outcome);
  if (outcome.state === 'refused' || !refreshAfterMinutes) return;
  yield delay(refreshAfterMinutes * MINUTE_MS);
  yield* resolveUnknownOutcome(true);
  yield delay(SETTLEMENT_MS - refreshAfterMinutes * MINUTE_MS);
  yield* verifyPayment(); // the back end's own figures: they are corrected no more
}

const isLeaveBankAction = (page: string) => (action: Action) =>
  action.type === PaymentLogActions.leaveBank.type &&
  (action as ActionOf<typeof PaymentLogActions.leaveBank>).page === page;

/** An answer with a page is an outcome only once that has closed. */
function* sendPayment<ResponseData>(
  options: PaymentOptions<ResponseData>,
): Generator<any, Outcome<ResponseData> & { page?: string }, any> {
  const { send, isHostedPage, getBankPage = (response) => response as PaymentResult } = options;
  try {
    const response: ResponseData = yield* call(send);
    const page = getBankPage(response);
    if (isHostedPage && !hasPaymentPage(page)) throw new Error('no page to enter the card on');
    return { state: 'done', response, page: page?.url3DS || page?.htmlForm };
  } catch (error) {
    const fault = toApiError(error);
    return { state: fault.isOutcomeUnknown && !isHostedPage ? 'unanswered' : 'refused', error: fault };
  }
}
