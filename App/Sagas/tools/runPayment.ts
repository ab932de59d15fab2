// biome-ignore-all lint/suspicious/noExplicitAny: redux-saga types the result of a yield as any
import type { Action } from 'redux';
import type { Task } from 'redux-saga';
import { cancel, delay, fork, getContext, put, race, spawn, take } from 'redux-saga/effects';
import { type AppUser, getCustomerId, isSameLine } from '../../Customer/appUser';
import { MAX_DATA_AGE_MS } from '../../Platform/appState';
import { getAge } from '../../Platform/getAge';
import { ApiError, reportUnexpectedError, toApiError } from '../../Services/http/apiResponse';
import { LOG_OUT_TYPES } from '../../Store/auth';
import { hasPaymentPage, type PaymentResult } from '../../Store/payment';
import { findRunningPayment, type Payment, PaymentLogActions, SETTLEMENT_MS } from '../../Store/paymentLog';
import type { RootState } from '../../Store/reducers';
import { isEqual } from '../../Store/tools/structuralSharing';
import { noteSentChange } from './changes';
import { delayInForeground } from './delayInForeground';
import { type ActionCreator, call, select, waitForEndOf } from './effects';
import { retryUntilResponse } from './retryUntilResponse';

const { beginPayment, notePayment, leaveBank } = PaymentLogActions;

export interface PaymentOptions<ResponseData> {
  /** Identifies what is paid, and for whom. */
  paymentKey: string;
  /**
   * Other data that is sent, such as the amount. While a payment is running, another one with the same key but other
   * content is refused.
   */
  content?: unknown;
  send: () => Promise<ResponseData>;
  /** Whether a new card is entered on a web page. Without a response that contains this page, nothing was paid. */
  requiresPaymentPage?: boolean;
  /** Returns the bank's page from the response. By default, the response itself is used. */
  getBankPage?: (response: NoInfer<ResponseData>) => PaymentResult;
  /** Opens the bank's page. Returns false if the user has moved on; then nothing is paid. */
  showBankPage?: (response: NoInfer<ResponseData>) => unknown;
  /** Returns what the payment changes. The app corrects this data until the back ends have counted the payment. */
  getChanges?: (response?: NoInfer<ResponseData>) => Payment['changes'];
  /**
   * Reloads what the payment changes, and returns true if this shows that the payment was made. Must neither reset the
   * state, which would close an open sheet, nor show errors, which would cover the success message.
   */
  refreshAndVerify?: () => unknown;
  /** Minutes after which `refreshAndVerify` is called again. */
  refreshAfterMinutes?: number;
  /** Called when a payment turns out to be successful after its outcome was reported as unknown. */
  onLateSuccess?: () => unknown;
  /** Whether log-out removes it from the log. Set this if the key contains a name. */
  isSessionOnly?: boolean;
}

type Outcome<ResponseData = any> =
  | {
      state: 'done';
      /** Missing if the user paid on the bank's page, or if only the reloaded data shows the payment. */
      response?: ResponseData;
      error?: undefined;
    }
  | {
      /** "unanswered": the outcome is unknown, so the payment may have been made. */
      state: 'refused' | 'unanswered';
      error: ApiError;
      response?: undefined;
      /** Whether the user left the bank's page and may have paid there. The form that they return to shows this. */
      hasLeftBankPage?: boolean;
    };

/** Outcome of a payment that wasn't made, for example because the bank has declined it. */
const refuse = (paymentKey: string): Outcome => ({
  state: 'refused',
  error: new ApiError(paymentKey, { isSent: false }),
});

/** Outcome if there is no response. Users who have yet to enter their card can't have paid. */
const endWithoutResponse = ({ paymentKey, requiresPaymentPage }: PaymentOptions<any>, error: ApiError): Outcome =>
  requiresPaymentPage ? refuse(paymentKey) : { state: 'unanswered', error };

/** The bank wants the user to confirm the payment on its page, or to enter the card there. */
interface BankRequest {
  state: 'at the bank';
  /** Address or HTML. */
  page: string;
  response: unknown;
}

interface PaymentProcess {
  id: number;
  options: PaymentOptions<any>;
  initialUser: AppUser | null;
  isCallerWaiting: boolean;
  /** The outcome that the user has seen. */
  reportedState?: Outcome['state'];
}

type Saga<Result = void> = Generator<any, Result, any>;

const MINUTE_MS = 60_000;
const VERIFICATION_TIMEOUT_MS = 10_000;

let latestId = 0;
/** Content of the running payments, keyed by ID. Not in the store, because it may contain card tokens and codes. */
const runningContent = new Map<number, unknown>();

/**
 * Makes a payment, or anything else that can't be undone, and returns its outcome. This includes the bank's page, and
 * checking whether the payment was made if there is no response.
 *
 * If the same payment is already running, returns its outcome.
 *
 * The payment continues if the caller is cancelled, for example when the user closes the sheet or selects another line.
 * The form then shows the outcome from the log (`PaymentStatusNote`).
 */
export function* runPayment<ResponseData>(options: PaymentOptions<ResponseData>): Saga<Outcome<ResponseData>> {
  const { paymentKey, content, requiresPaymentPage, isSessionOnly } = options;
  // The system may have stopped the app since the tap, while other requests were running, and the user returns hours later.
  if (getAge(yield getContext('startTime')) >= MAX_DATA_AGE_MS) return refuse(paymentKey);
  const runningPayment = yield* select(({ paymentLog }) => findRunningPayment(paymentLog, paymentKey));
  if (runningPayment) {
    const isSame = isEqual(runningContent.get(runningPayment.id), content);
    return isSame ? yield* waitForOutcome(runningPayment.id) : refuse(paymentKey);
  }

  latestId = Math.max(latestId + 1, Date.now()); // the log may contain IDs from before a restart
  const { user } = yield* select(({ auth }) => auth);
  const payment: PaymentProcess = { id: latestId, options, initialUser: user, isCallerWaiting: true };
  runningContent.set(payment.id, content);
  const customer = user && !isSessionOnly ? getCustomerId(user) : '';
  yield put(beginPayment(payment.id, paymentKey, customer, requiresPaymentPage));
  yield spawn(processUntilLogOut, payment);
  yield* noteSentChange(function* () {
    const outcome = yield* waitForOutcome(payment.id);
    return outcome.state === 'done' || outcome.hasLeftBankPage ? undefined : outcome.error;
  });
  try {
    return yield* waitForOutcome(payment.id);
  } finally {
    payment.isCallerWaiting = false;
  }
}

function* waitForOutcome(id: number): Saga<Outcome> {
  const { outcome } = yield* takeMatching(notePayment, (note) => note.id === id && note.outcome !== undefined);
  return outcome as Outcome;
}

function* processUntilLogOut(payment: PaymentProcess): Saga {
  try {
    yield race([call(processPayment, payment), take(LOG_OUT_TYPES)]);
  } catch (error) {
    const outcome: Outcome = { state: 'unanswered', error: toApiError(error) };
    yield put(notePayment(payment.id, outcome.state, [], outcome));
  } finally {
    runningContent.delete(payment.id);
  }
}

function* processPayment(payment: PaymentProcess): Saga {
  const timeout: Task = yield fork(reportTimeout, payment);
  const result = yield* sendPayment(payment.options);
  yield cancel(timeout);
  const outcome = result.state === 'at the bank' ? yield* waitForBank(payment, result) : result;
  yield* completePayment(payment, outcome);
  if (outcome.state !== 'refused') yield* refreshLater(payment);
}

/** Ends the user's wait after a minute. A later response still counts. */
function* reportTimeout(payment: PaymentProcess): Saga {
  yield delay(MINUTE_MS);
  yield* completePayment(payment, endWithoutResponse(payment.options, new ApiError()));
}

function* sendPayment(options: PaymentOptions<any>): Saga<Outcome | BankRequest> {
  const { send, requiresPaymentPage, getBankPage = (response) => response } = options;
  try {
    const response = yield* call(send);
    const bankPage = getBankPage(response);
    if (requiresPaymentPage && !hasPaymentPage(bankPage)) throw new Error('no page to enter the card on');
    const page = bankPage?.url3DS || bankPage?.htmlForm;
    return page ? { state: 'at the bank', page, response } : { state: 'done', response };
  } catch (error) {
    const apiError = toApiError(error);
    return apiError.isOutcomeUnknown ? endWithoutResponse(options, apiError) : { state: 'refused', error: apiError };
  }
}

function* waitForBank(payment: PaymentProcess, { page, response }: BankRequest): Saga<Outcome> {
  const { paymentKey, getChanges, showBankPage = () => false } = payment.options;
  // Stores the changes already now, because the app may be closed before the user returns from the page.
  yield put(notePayment(payment.id, 'at the bank', getChanges?.()));
  const isShown = payment.isCallerWaiting && (yield* call(showBankPage, response)) !== false;
  if (!isShown) return refuse(paymentKey);
  const { state } = yield* takeMatching(leaveBank, (action) => action.page === page);
  if (state === 'done') return { state };
  if (state === 'refused') return refuse(paymentKey);
  yield put(notePayment(payment.id, 'running')); // no other attempt until we have checked whether this one was successful
  return { state, error: new ApiError(paymentKey), hasLeftBankPage: true };
}

/** Reports the outcome. If it is unknown, first checks whether the payment was made. */
function* completePayment(payment: PaymentProcess, result: Outcome): Saga {
  const verification =
    result.state === 'unanswered' ? yield* refreshAndVerify(payment, VERIFICATION_TIMEOUT_MS) : undefined;
  const outcome: Outcome = verification === 'paid' ? { state: 'done' } : result;
  const isDone = outcome.state === 'done';
  const changes = isDone ? payment.options.getChanges?.(outcome.response) : undefined;
  yield* reportState(payment, outcome.state, changes, outcome);
  // From now on, the log corrects the reloaded data. Without a response, we keep trying.
  if (isDone || verification === 'no response') yield* refreshAndReport(payment);
}

type Verification = 'paid' | 'not confirmed' | 'no response';

/** Reloads what the payment changes, and returns whether this shows the payment. Retries until there is a response. */
function* refreshAndVerify({ options, initialUser }: PaymentProcess, timeoutMs?: number): Saga<Verification> {
  const { user } = yield* select(({ auth }) => auth);
  if (!options.refreshAndVerify || !isSameLine(user, initialUser)) return 'not confirmed';
  try {
    const { isPaid, hasTimedOut } = yield race({
      isPaid: call(retryUntilResponse, options.refreshAndVerify),
      ...(timeoutMs && { hasTimedOut: call(delayInForeground, timeoutMs) }),
      hasLineChanged: call(waitForEndOf, 'line'), // otherwise the data would be stored for the new line
    });
    if (hasTimedOut) return 'no response';
    return isPaid === true ? 'paid' : 'not confirmed';
  } catch (error) {
    reportUnexpectedError(error);
    return 'not confirmed';
  }
}

/** Updates the log, and notifies the user if the outcome was unknown before. The caller only receives an `outcome`. */
function* reportState(
  payment: PaymentProcess,
  state: Outcome['state'],
  changes?: Payment['changes'],
  outcome?: Outcome,
): Saga {
  const { id, options, reportedState } = payment;
  yield put(notePayment(id, state, changes, outcome));
  payment.reportedState = state;
  if (state === 'done' && reportedState === 'unanswered' && options.onLateSuccess) yield fork(options.onLateSuccess);
}

/** Reloads what the payment changes. This may show that a payment with an unknown outcome was made. */
function* refreshAndReport(payment: PaymentProcess, timeoutMs?: number): Saga {
  const verification = yield* refreshAndVerify(payment, timeoutMs);
  if (verification !== 'paid' || payment.reportedState !== 'unanswered') return;
  // If there is a newer attempt, the reloaded data may show that one instead.
  if (!(yield* select(hasNewerAttempt(payment)))) yield* reportState(payment, 'done');
}

const hasNewerAttempt =
  ({ id, options }: PaymentProcess) =>
  ({ paymentLog }: RootState) =>
    paymentLog.log.some(
      (other) => other.paymentKey === options.paymentKey && other.id > id && other.state !== 'refused',
    );

/**
 * Reloads the data when the back ends have probably counted the payment, and again when the log stops correcting it. The
 * second time no longer changes the payment's outcome.
 */
function* refreshLater(payment: PaymentProcess): Saga {
  const { refreshAfterMinutes } = payment.options;
  if (!refreshAfterMinutes) return;
  const delayMs = refreshAfterMinutes * MINUTE_MS;
  yield delay(delayMs);
  yield* refreshAndReport(payment, VERIFICATION_TIMEOUT_MS);
  yield delay(SETTLEMENT_MS - delayMs);
  yield* refreshAndVerify(payment, VERIFICATION_TIMEOUT_MS);
}

function* takeMatching<A extends Action>({ type }: ActionCreator<A>, isMatch: (action: A) => boolean): Saga<A> {
  return yield take((action: Action) => action.type === type && isMatch(action as A));
}
