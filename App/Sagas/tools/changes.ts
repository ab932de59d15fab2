import type { Action } from 'redux';
import { cancelled, getContext, put, race, setContext, spawn, take } from 'redux-saga/effects';
import { getPhoneNumber } from '../../Customer/appUser';
import { toNationalNumber } from '../../Customer/msisdn';
import { ALERT_ERRORS, CHANGE_UNKNOWN } from '../../Localisation/alertErrors';
import { showAlertText } from '../../Navigation/alerts';
import type { AlertRoute } from '../../Navigation/routeNames';
import { ApiError, toApiError } from '../../Services/http/apiResponse';
import { getLifetime } from '../../Store/lifetimes';
import type { RootState } from '../../Store/reducers';
import { isEqual } from '../../Store/tools/structuralSharing';
import { MAIN_SCREENS, showAlertOn } from './currentScreen';
import { type ActionCreator, call, runUntilLogOut, select, waitForEndOf, watchEvery } from './effects';

interface Change {
  action: Action;
  /** Name of the option, number or device that is changed. Users who have left see it with an error. */
  name?: string | null;
  /** Number of the line that is changed. */
  phoneNumber: string;
  /** Screen on which the change was requested. Another one may cover it since, for example after a link. */
  route: string | null;
  isRunning: boolean;
  /** Whether the sheet that requested the change still waits for the outcome. */
  isAwaited: boolean;
  /** Returns the error, if any. Missing once the outcome has been reported. */
  waitForFailure?: () => Failure | Saga<Failure | undefined>;
}

/**
 * Runs the worker for each of these actions, to its end: a change that was requested can't be cancelled. Create the worker
 * with `createChangeSaga`. If it does more, it must send the change with `sendChange` or `runPayment`, and report the
 * outcome with `showOutcome`.
 *
 * The outcome only reaches the sheet until the next change of this kind, until the slice is reset, or until one of the
 * actions in `ends`, which close the sheet or open it for something else. They must also reset what the outcome would have
 * changed, such as `loading`.
 *
 * The same change isn't sent again while it is running. A sheet that requests it then waits for the running one.
 *
 * `getName` returns the name of what is changed, such as an option. Users who have left see it with an error.
 */
export function watchChange<C extends ActionCreator>(
  creator: C,
  worker: (action: ReturnType<C>) => Generator,
  getName: (action: ReturnType<C>) => string | null | undefined,
  ...ends: Action[]
) {
  const lifetime = getLifetime(creator.slice);
  const isEnd = (action: Action) => ends.some((end) => end.type === action.type && isEqual(end, action));
  let runningChanges: Change[] = [];
  let awaited: Change | undefined;
  watchEvery(
    creator,
    function* (action) {
      const name = getName(action); // compared too, because some actions carry no data
      runningChanges = runningChanges.filter(({ isRunning }) => isRunning);
      const previous = runningChanges.find((one) => one.name === name && isEqual(one.action, action));
      const route = yield* select(({ navigation }) => navigation.currentRoute);
      const phoneNumber = yield* select(selectNumber);
      const change: Change = previous ?? {
        action,
        name,
        phoneNumber,
        route,
        isRunning: true,
        isAwaited: true,
        waitForFailure: () => NOT_SENT,
      };
      if (awaited) awaited.isAwaited = false;
      awaited = Object.assign(change, { route, isAwaited: true });
      // Not cancelled with the worker, because a payment may still turn out to be successful later.
      yield spawn(function* () {
        yield race([take(isEnd), call(waitForEndOf, lifetime, creator.slice)]);
        change.isAwaited = false;
      });
      if (previous) return;
      runningChanges.push(change);
      yield setContext({ change });
      try {
        yield* worker(action);
      } finally {
        change.isRunning = false;
        if (yield cancelled()) yield runUntilLogOut(() => reportLater(change));
      }
    },
    lifetime,
  );
}

/**
 * Dispatches the outcome of a change if its sheet still waits for it, and returns whether it does. Otherwise, an `error`
 * appears on the next main screen, because the user would rely on the change. A text replaces the general message.
 *
 * With `screen`, for forms that aren't in a sheet, the error appears in a banner on this screen.
 */
export function* showOutcome(outcome: Action, error?: Failure, screen?: AlertRoute) {
  const change: Change = yield getContext('change');
  const { isAwaited } = change;
  change.waitForFailure = undefined;
  if (isAwaited) yield put(outcome);
  if (error === undefined) return isAwaited;
  change.isRunning = false; // the user may try again, although the worker may still reload data
  if (isAwaited && (yield* select(isOnScreenOf(change)))) {
    // Also on the next screen, because the user may be about to leave this one.
    if (screen) showAlertText('danger', toReason(error), screen, ...MAIN_SCREENS);
    return true;
  }
  yield runUntilLogOut(function* () {
    if (isAwaited && !screen && (yield* waitForReturnToSheet(change))) return;
    yield* showFailure(change, error);
  });
  return isAwaited;
}

// biome-ignore lint/suspicious/noExplicitAny: redux-saga types the result of a yield as any
type Saga<Result = void> = Generator<any, Result, any>;
type Failure = string | { isOutcomeUnknown?: boolean };

function toReason(error: Failure) {
  if (typeof error === 'string') return error;
  return error.isOutcomeUnknown ? CHANGE_UNKNOWN : ALERT_ERRORS.alert_error_message;
}

const selectNumber = ({ auth }: RootState) => toNationalNumber(getPhoneNumber(auth.user));

/**
 * Shows an error to users who have left the screen on which they changed something. If they have also selected another
 * line, it names the previous one.
 */
const showFailure = ({ name, phoneNumber }: Change, error: Failure) =>
  showAlertOn(MAIN_SCREENS, 'danger', (state) => {
    const isSameLine = selectNumber(state) === phoneNumber;
    const subject = [name, !isSameLine && phoneNumber].filter(Boolean).join(', ');
    return subject ? `${subject}: ${toReason(error)}` : toReason(error);
  });

/** Failure of a change that is cancelled before its request was sent. */
const NOT_SENT = {};

/** Selecting another line cancels the worker, but users still rely on the change. */
function* reportLater(change: Change) {
  const failure: Failure | undefined = change.waitForFailure && (yield call(change.waitForFailure));
  if (failure) yield* showFailure(change, failure);
}

/** Call this before waiting for a response, so that a failure is also reported after the worker was cancelled. */
export function* noteSentChange(waitForFailure: Change['waitForFailure']): Saga {
  const change: Change | undefined = yield getContext('change');
  if (change) change.waitForFailure = waitForFailure;
}

/** Sends a change that doesn't need `runPayment`. */
export function* sendChange<A extends unknown[], T>(send: (...args: A) => Promise<T>, ...args: A): Saga<T> {
  const request = send(...args);
  yield* noteSentChange(function* () {
    const outcome: T | ApiError = yield request.catch(toApiError);
    return outcome instanceof ApiError ? outcome : undefined;
  });
  return yield request;
}

/**
 * Creates a worker for `watchChange` that sends a change, shows its outcome, and returns the error, if any. See
 * `showOutcome` for `screen`.
 */
export const createChangeSaga = <A, T>(
  send: (action: A, state: RootState) => Promise<T>,
  onSuccess: (response: T, action: A) => Action,
  onError: (error: ApiError) => Action,
  screen?: AlertRoute,
) =>
  function* (action: A): Saga<ApiError | undefined> {
    try {
      const response = yield* sendChange(send, action, yield* select((state) => state));
      yield* showOutcome(onSuccess(response, action));
    } catch (error) {
      const apiError = toApiError(error);
      yield* showOutcome(onError(apiError), apiError, screen);
      return apiError;
    }
  };

const isOnScreenOf =
  ({ route }: Change) =>
  ({ navigation }: RootState) =>
    navigation.currentRoute === route;

/** Returns whether the user returns to the sheet and sees the outcome there, instead of leaving for good. */
function* waitForReturnToSheet(change: Change) {
  while (change.isAwaited && !(yield* select(isOnScreenOf(change)))) yield take('*'); // anything may close the sheet
  return change.isAwaited;
}
