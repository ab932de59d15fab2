import { eventChannel } from 'redux-saga';
import { delay, put, race, take, takeLatest } from 'redux-saga/effects';
import type { WebUser } from '../Customer/appUser';
import { canChangeLine, getSubscriberNumber, isChosenElsewhere, isORBUser } from '../Customer/subscriberService';
import { onAppForeground } from '../Platform/appState';
import { authApi } from '../Services/auth';
import { ApiError } from '../Services/http/apiResponse';
import { checkLine } from '../Services/http/lineGate';
import { INTERACTIVE_TIMEOUT_MS, toApiError } from '../Services/http/request';
import { SessionManager } from '../Services/http/sessionManager';
import { AuthActions, type LineSelection } from '../Store/auth';
import { IdentityActions } from '../Store/identity';
import { NavigationActions } from '../Store/navigation';
import type { RootState } from '../Store/reducers';
import { handleApixData, TealiumActions } from '../Store/tealium';
import type { ActionOf } from '../Store/tools/slice';
import {
  applyLine,
  findOwnLine,
  getOwnSelection,
  hasOnlyOwnLine,
  rejectSelection,
  reloadLines,
  tryRequest,
} from './identity';
import { call, select, watchLatest } from './tools/effects';
import { limitTime } from './tools/limitTime';
import { isReconnected } from './tools/retryUntilResponse';
import { varyDelay } from './tools/varyDelay';

/*
 * Which line the session acts for
 *
 * Many requests don't name a line. The service then acts for the line that was selected last: in this app, on the web or
 * on another phone. If that isn't the line that the app shows, a request reads, or charges, the wrong one. So requests wait
 * while it is unknown which line the service acts for, and one worker resolves that. `auth.lineStatus` is
 *
 * - "known" while the service acts for the app's line. Requests are sent. A session starts in this state, because the
 *   sign-in service names the line.
 * - "resolving" while the worker is busy. Requests wait, for up to 20 s (`Services/http/lineGate.ts`). The worker's own
 *   requests don't wait.
 * - "unknown" after a failure. Waiting requests fail as not sent; the next request starts the worker again.
 *
 * This applies to all customers with a password, even to those with a single line, because they can link another one on
 * the web at any time. During an outage of the sign-in services, their requests are sent if the list of their lines shows
 * no other one. Users without a password always act for their phone number.
 *
 * The worker has two tasks, and a new one cancels the running one:
 *
 * - `switchLine`: the user selects another line, or has just linked one. Only the last selection counts, and the app shows
 *   the new line only when the service has confirmed it. So after a failure, the user still has the previous line.
 * - `resolveLine`: makes the service act for the app's line, even if another one was selected on the web in the meantime.
 *   The user is then asked which line to use, including those that are new. This runs at startup, after a return to the
 *   app or a failed or cancelled selection, and when a request waits. During an outage, the attempts become less frequent.
 *
 * If the line may have been switched elsewhere while a task is running, the task starts again.
 */

/** Selects a line at the service, then in the app. */
function* activateLine(line: LineSelection) {
  yield* call(SessionManager.waitForTokenRequests); // if this task is cancelled by then, nothing is sent
  const { payload } = yield* call(authApi.getSelectedIdentity, line);
  yield* applyLine(payload, line);
  const { selected, isAssociating } = line;
  if (isAssociating) return; // a linked line keeps the previous one's token for campaigns
  yield put(TealiumActions.getApixToken(handleApixData(getSubscriberNumber(selected), isORBUser(selected))));
}

function* switchLine({ data }: ActionOf<typeof AuthActions.selectedIdentityRequest>) {
  try {
    yield* limitTime(() => activateLine(data), INTERACTIVE_TIMEOUT_MS);
    yield put(IdentityActions.hideSelector());
  } catch (error) {
    yield* rejectSelection(error);
    // In the open selector, the user may try again. Closing it selects the previous line.
    const isSelectorOpen = yield* select(({ identity }) => identity.isSelectorShown);
    yield put(isSelectorOpen ? AuthActions.doubtLine() : AuthActions.resolveLine());
  }
}

const ATTEMPT_TIMEOUT_MS = 20_000;
/** Doubled after each attempt, so that an outage doesn't become worse. */
const INITIAL_RETRY_DELAY_MS = 10_000;
const MAX_RETRY_DELAY_MS = 120_000;

function* resolveLine({ retryDelayMs = INITIAL_RETRY_DELAY_MS }: ActionOf<typeof AuthActions.resolveLine>) {
  const { auth } = yield* select((state) => state);
  const isKnown = auth.lineStatus === 'known';
  if (isKnown && auth.isIdentitySelected) return;
  if (isKnown) yield* waitForDashboard(); // at startup
  let shouldRetry = false;
  try {
    yield* limitTime(restoreOwnLine, ATTEMPT_TIMEOUT_MS);
  } catch (error) {
    const isRefused = toApiError(error).isRejection;
    const isLineShown = auth.user?.legacyRole !== undefined;
    // At startup, a line that the service rejects is forgotten. Later on, the displayed line stays.
    shouldRetry = isLineShown && (auth.hasLine || !isRefused);
    if (!shouldRetry) yield put(AuthActions.selectedIdentityFailure('', isRefused));
    if (isRefused) yield put(IdentityActions.offerLines(true)); // the line may no longer exist
  }
  if ((yield* select((state) => state.auth.lineStatus)) === 'resolving') yield put(AuthActions.doubtLine());
  if (!shouldRetry) return;
  yield race([take(isReconnected), delay(varyDelay(retryDelayMs))]);
  yield put(AuthActions.resolveLine(Math.min(2 * retryDelayMs, MAX_RETRY_DELAY_MS)));
}

/** Makes the service act for the app's line. */
function* restoreOwnLine() {
  yield* call(SessionManager.waitForTokenRequests); // not part of the time limit of the next request
  const { auth } = yield* select((state) => state);
  const { hasLine, lineStatus, user } = auth;
  // After a successful sign-in, which has just named the service's line, or if the app doesn't show any line yet.
  if (!user?.legacyRole || (!hasLine && lineStatus === 'known')) {
    yield* selectOwnLine(user?.webUser);
    return;
  }
  const webUser = yield* tryRequest(authApi.getWebUser);
  const isOwnLine = webUser?.selected_entity_id ? !isChosenElsewhere(webUser, auth) : yield* hasOnlyOwnLine();
  if (isOwnLine) {
    yield put(AuthActions.confirmLine());
    if (hasLine) return;
    yield* waitForDashboard(); // at startup, always select the line, because the response contains its current profile
  }
  yield* selectOwnLine(webUser);
}

/** Selects the app's line. Asks the user for another one if it no longer exists, or if `webUser` has another selected. */
function* selectOwnLine(webUser?: WebUser) {
  const { auth, identity } = yield* select((state) => state);
  let ownLine = yield* findOwnLine();
  if (!ownLine && auth.lineStatus !== 'known') {
    // The line may have been removed or replaced since the sign-in.
    if (yield* reloadOwnLines()) ownLine = yield* findOwnLine();
    else if (auth.user?.legacyRole) return;
  }
  if (ownLine) yield* activateLine(ownLine);
  else if (yield* select(getOwnSelection)) yield put(AuthActions.forgetLine());
  if (identity.hasFailed) return; // the open error sheet leads to the selector
  // The service may also have carried out a selection that failed or was cancelled in the app.
  const isAfterSelection = auth.hasLine && !auth.isIdentitySelected;
  if (!ownLine) yield put(IdentityActions.showSelector());
  else if (isChosenElsewhere(webUser, auth) && !isAfterSelection) yield put(IdentityActions.offerLines());
}

/** Returns whether the user has any lines. */
function* reloadOwnLines() {
  const roles = yield* reloadLines();
  const { user } = yield* select(({ auth }) => auth);
  if (user?.contactRoles?.length) return true;
  // A list of more than 100 lines isn't stored. So without a response, the user may still have lines: try again later.
  if (!roles && user?.legacyRole) throw new ApiError();
  if (roles) yield put(AuthActions.confirmLine()); // there is no line that the service could act for
  return false;
}

const DASHBOARD_TIMEOUT_MS = 5000;

/** Delays a selection that isn't urgent: it replaces the tokens, so running requests would have to be sent again. */
function* waitForDashboard() {
  const { app, auth } = yield* select((state) => state);
  if (app.isConnected === false) yield take(isReconnected);
  // `loading` would also be false before the first request.
  const isLoading = ({ dashboard, quoFlex }: RootState) =>
    dashboard.error === null || dashboard.paymentLoading || quoFlex.loading;
  const waitUntilLoaded = function* () {
    while (yield* select(isLoading)) yield take('*');
  };
  if (auth.user?.legacyRole) yield race([call(waitUntilLoaded), delay(DASHBOARD_TIMEOUT_MS)]);
}

type Task = ActionOf<typeof AuthActions.selectedIdentityRequest | typeof AuthActions.resolveLine>;

/** Runs a task, and starts it again when its result would be outdated. */
function* runLineTask(task: Task) {
  let isOutdated = true;
  while (isOutdated)
    ({ isOutdated = false } = yield race({
      isDone: 'data' in task ? call(switchLine, task) : call(resolveLine, task),
      isOutdated: take(AuthActions.repeatLineTask.type),
    }));
}

const createForegroundChannel = () => eventChannel<true>((emit) => onAppForeground(() => emit(true)));

/** Whether the host has closed the app's view. It may open the next one with newer tokens. */
const isViewClosed = ({ navigation: { navigation, currentRoute } }: RootState) =>
  navigation !== null && currentRoute === null;

/** While the app was in the background, the user may have selected another line on the web. */
function* checkLineOnForeground() {
  while (yield* select(isViewClosed)) yield take(NavigationActions.setCurrentRoute.type);
  if (canChangeLine(yield* select(({ auth }) => auth.user))) checkLine();
}

function* restorePreviousLine() {
  yield put(AuthActions.resolveLine());
}

export function* watchSessionLine() {
  watchLatest([AuthActions.selectedIdentityRequest, AuthActions.resolveLine], runLineTask, 'session');
  watchLatest([IdentityActions.leaveSelector, IdentityActions.leaveSubscribers], restorePreviousLine);
  yield takeLatest(yield* call(createForegroundChannel), checkLineOnForeground);
}
