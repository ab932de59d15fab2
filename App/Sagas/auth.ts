import type { Action } from 'redux';
import { delay, put, race, take, takeEvery } from 'redux-saga/effects';
import { recordError } from '../Analytics/crashReporter';
import { runSafely } from '../Analytics/runSafely';
import { survey } from '../Analytics/survey';
import type { WebUser } from '../Customer/appUser';
import { convertMsisdn } from '../Customer/msisdn';
import { isChosenElsewhere } from '../Customer/subscriberService';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { type RouteName, SIGNED_OUT_ROUTES } from '../Navigation/routeNames';
import { hostBridge } from '../Platform/hostBridge';
import { clearWebSession } from '../Platform/webSession';
import { authApi } from '../Services/auth';
import { reportUnexpectedError, request } from '../Services/request';
import { SessionManager } from '../Services/sessionManager';
import { AppActions } from '../Store/app';
import { AuthActions, LOG_OUT_TYPES, SESSION_END_TYPES, type SignInRequest } from '../Store/auth';
import { DashboardActions } from '../Store/dashboard';
import { anything } from '../Store/schema';
import { secureStorage } from '../Store/secureStorage';
import type { ActionOf } from '../Store/slice';
import { handleApixData, TealiumActions } from '../Store/tealium';
import { call, select, watchLatest, watchLeading } from './tools/effects';
import { isReconnected } from './tools/retryUntilResponse';

/** Everybody confirms the e-mail address, and a Romanian mobile number where there is one. */
const isAccountVerified = ({ email_verified, phone_number_verified, phone_number }: WebUser) =>
  email_verified === true && (phone_number_verified === true || !phone_number?.startsWith('407'));

function* signIn(userInfo: SignInRequest) {
  const { selectedEntity } = yield* select((state) => state.auth);
  const userData = userInfo.updateFlag
    ? yield* call(authApi.updateProfile, userInfo)
    : yield* call(authApi.login, userInfo);
  const auth = yield* select((state) => state.auth);
  const chosenRole = auth.user?.legacyRole;
  if (userInfo.updateFlag && chosenRole && !userData.isSeamless) userData.legacyRole = chosenRole;
  // The response names the line that the service acts for, unless one was selected in the meantime.
  if (!userData.isSeamless && auth.lineStatus !== 'resolving' && auth.selectedEntity === selectedEntity) {
    const isOtherLine = isChosenElsewhere(userData.webUser, auth);
    if (isOtherLine) userData.legacyRole = undefined; // no line is shown until the user's own is selected again
    if (isOtherLine) yield put(AuthActions.doubtLine());
    else if (auth.lineStatus === 'unknown') yield put(AuthActions.confirmLine());
  }
  const isVerified = userData.isSeamless || userInfo.updateFlag === true || isAccountVerified(userData.webUser ?? {});
  runSafely(() => hostBridge.setUserInfo(JSON.stringify(userData)));

  if (userData.isSeamless && userData.legacyRole) {
    const qlPhoneNumber = convertMsisdn(userData.legacyRole.qlPhoneNumber);
    userData.legacyRole = { ...userData.legacyRole, qlPhoneNumber };
    yield put(TealiumActions.getApixToken(handleApixData(qlPhoneNumber)));
  }
  if (!userInfo.updateFlag) secureStorage.removeUnreadable();
  yield put(AuthActions.loginSuccess({ userData }, userInfo, isVerified));
  if (isVerified && userInfo.navigation) rootNavigationService.navigate('DashboardScreen');
}

/** How long a start waits for the back end. */
const START_TIMEOUT_MS = 20_000;

/** Whether nothing more is to be done for this sign-in: it went well, or the customer has logged out meanwhile. */
function* trySignIn(userInfo: SignInRequest) {
  const isAppStart = userInfo.updateFlag && !userInfo.navigation;
  try {
    const { isLate } = yield race({
      isDone: call(signIn, userInfo),
      isLoggedOut: take(LOG_OUT_TYPES),
      ...(isAppStart && { isLate: delay(START_TIMEOUT_MS) }),
    });
    return !isLate;
  } catch (error) {
    reportUnexpectedError(error);
    return false;
  }
}

/**
 * Signs in, or in again at a start. Somebody who was signed in stays so when that fails: if their tokens are refused,
 * the log-out comes by itself. Only who has yet to confirm the account has to begin anew.
 */
export function* getUserInfo({ userInfo }: ActionOf<typeof AuthActions.login>) {
  const isDone = yield* trySignIn(userInfo);
  const { user, isVerified, isLoggedIn } = yield* select(({ auth }) => auth);
  const staysSignedIn = userInfo.updateFlag && isVerified && user;
  if (!isDone && staysSignedIn) {
    if (!isLoggedIn) yield put(AuthActions.doubtLine());
    yield put(AuthActions.loginSuccess({ userData: user }, userInfo, true));
  }
  if (!isDone && !staysSignedIn) {
    yield put(AuthActions.loginFailure('error'));
    if (isLoggedIn) showLanding();
  }
  yield put(AppActions.changeSplashStatus());
  if (!isDone && staysSignedIn) yield* retrySignInLater(userInfo);
}

const { loadDashboardRequest, loadDashboardSuccess, getPaymentSuccess } = DashboardActions;
const RETRY_TRIGGERS: string[] = [loadDashboardRequest, loadDashboardSuccess, getPaymentSuccess].map(
  ({ type }) => type,
);
const isRetryTrigger = (action: { type: string }) => RETRY_TRIGGERS.includes(action.type) || isReconnected(action);

/** Repeats a sign-in that failed at a start: the host and digital sales don't know yet who is signed in. */
function* retrySignInLater(userInfo: SignInRequest) {
  const { isTime } = yield race({
    isTime: take(isRetryTrigger),
    isLoggedOut: take(LOG_OUT_TYPES),
  });
  if (isTime) yield put(AuthActions.login({ ...userInfo, navigation: undefined }));
}

/** Opens the landing screen, unless the app already shows a screen of somebody signed out. */
export function showLanding() {
  const routes = rootNavigationService.getNavigator()?.getRootState()?.routes ?? [];
  if (!routes.every(({ name }) => SIGNED_OUT_ROUTES.includes(name as RouteName)))
    rootNavigationService.resetTo('LandingScreen');
}

/** Ends the session on the phone at once. The cookies follow; whoever signs in next doesn't wait for them. */
export function* endLocalSession(endSession: () => void, logOutAction: Action) {
  clearWebSession().catch(recordError);
  secureStorage.removeUnreadable();
  endSession();
  yield delay(0); // the calls that ended with the session tell their callers first
  yield put(logOutAction);
  showLanding();
}

export function* userLogoutSaga() {
  const user = yield* select(({ auth }) => auth.user);
  yield* endLocalSession(
    SessionManager.clearSession,
    user ? AuthActions.userLogoutSuccess() : AuthActions.userLogoutFailure(),
  );
}

/** Renews the tokens, then sends the call that had failed for want of them once more. */
export function* refreshTokenSaga({ errorRequest }: ActionOf<typeof AuthActions.refreshTokenAttempt>) {
  try {
    yield* call(SessionManager.refreshSession);
    if (errorRequest) request('MW', errorRequest, anything).catch(reportUnexpectedError);
  } catch {
    yield put(AuthActions.refreshTokenFailure());
  }
}

export function* watchAuthActions() {
  yield watchLatest(AuthActions.login, getUserInfo);
  yield watchLatest(AuthActions.refreshTokenAttempt, refreshTokenSaga);
  /** A second press on "log out" does nothing. Each end of a session takes its tokens along, whatever has ended it. */
  yield watchLeading(AuthActions.userLogoutRequest, userLogoutSaga);
  yield takeEvery(SESSION_END_TYPES, () => {
    SessionManager.clearSession();
    survey.address = ''; // it was meant for this customer
  });
}
