import type { Action } from 'redux';
import { delay, put, race, take, takeEvery } from 'redux-saga/effects';
import { recordError } from '../Analytics/crashReporter';
import { runSafely } from '../Analytics/runSafely';
import { survey } from '../Analytics/survey';
import type { WebUser } from '../Customer/appUser';
import { setFixedBan, setOdsSsn } from '../Customer/chosenIdentity';
import { convertMsisdn } from '../Customer/msisdn';
import { isChosenElsewhere } from '../Customer/subscriberService';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { type RouteName, SIGNED_OUT_ROUTES } from '../Navigation/routeNames';
import { waitUnlessPaused } from '../Platform/appState';
import { hostBridge } from '../Platform/hostBridge';
import { clearWebSession } from '../Platform/webSession';
import { authApi } from '../Services/auth';
import { reportUnexpectedError, request } from '../Services/http/request';
import { SessionManager } from '../Services/http/sessionManager';
import { AppActions } from '../Store/app';
import { AuthActions, LOG_OUT_TYPES, SESSION_END_TYPES, type SignInRequest } from '../Store/auth';
import { DashboardActions } from '../Store/dashboard';
import { handleApixData, TealiumActions } from '../Store/tealium';
import { anything } from '../Store/tools/schema';
import { secureStorage } from '../Store/tools/secureStorage';
import type { ActionOf } from '../Store/tools/slice';
import { call, select, watchLatest, watchLeading } from './tools/effects';
import { isReconnected } from './tools/retryUntilResponse';

/** Users must confirm their e-mail address, and their phone number if it is a Romanian mobile number. */
const isAccountVerified = ({ email_verified, phone_number_verified, phone_number }: WebUser) =>
  email_verified === true && (phone_number_verified === true || !phone_number?.startsWith('407'));

function* signIn(userInfo: SignInRequest) {
  const { selectedEntity } = yield* select((state) => state.auth);
  const userData = userInfo.updateFlag
    ? yield* call(authApi.updateProfile, userInfo)
    : yield* call(authApi.login, userInfo);
  const auth = yield* select((state) => state.auth);
  if (userInfo.updateFlag && auth.user?.legacyRole && !userData.isSeamless) {
    // The response lacks what the selection of the line has added.
    const { legacyRole, ancestors } = auth.user;
    Object.assign(userData, setFixedBan(setOdsSsn({ ...userData, legacyRole, ancestors })));
  }
  // The response names the line that the service acts for, unless one was selected in the meantime.
  const isLineUnchanged = auth.lineStatus !== 'resolving' && auth.selectedEntity === selectedEntity;
  if (!userData.isSeamless && isLineUnchanged && isChosenElsewhere(userData.webUser, auth)) {
    // No line is shown until the user's own is selected again.
    userData.legacyRole = undefined;
    userData.ancestors = undefined;
    yield put(AuthActions.doubtLine());
  }
  const isVerified = userData.isSeamless || userInfo.updateFlag === true || isAccountVerified(userData.webUser ?? {});
  runSafely(() => hostBridge.setUserInfo(JSON.stringify(userData)));

  if (userData.isSeamless && userData.legacyRole) {
    const qlPhoneNumber = convertMsisdn(userData.legacyRole.qlPhoneNumber);
    userData.legacyRole = { ...userData.legacyRole, qlPhoneNumber };
    yield put(TealiumActions.getApixToken(handleApixData(qlPhoneNumber)));
  }
  secureStorage.removeUnreadable();
  yield put(AuthActions.loginSuccess({ userData }, userInfo, isVerified));
  if (isVerified && userInfo.navigation) rootNavigationService.navigate('DashboardScreen');
}

const START_TIMEOUT_MS = 20_000;

/** Returns false if the sign-in has failed, but not if the user has logged out in the meantime. */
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
 * Signs the user in, or renews the sign-in at startup. If the renewal fails, the user stays signed in, unless the
 * account is still unconfirmed. Rejected tokens end the session elsewhere, in `SessionManager`.
 */
export function* getUserInfo({ userInfo }: ActionOf<typeof AuthActions.login>) {
  const isDone = yield* trySignIn(userInfo);
  if (!isDone && userInfo.updateFlag) secureStorage.removeUnreadable(); // the user stays signed in, and may pay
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

/** Repeats a sign-in that failed at startup, because the host and digital sales need its result. */
function* retrySignInLater(userInfo: SignInRequest) {
  const { isTime } = yield race({
    isTime: take(isRetryTrigger),
    isLoggedOut: take(LOG_OUT_TYPES),
  });
  if (isTime) yield put(AuthActions.login({ ...userInfo, navigation: undefined }));
}

/** Opens the landing screen, unless the app already shows a screen for signed-out users. */
export function showLanding() {
  const routes = rootNavigationService.getNavigator()?.getRootState()?.routes ?? [];
  if (!routes.every(({ name }) => SIGNED_OUT_ROUTES.includes(name as RouteName)))
    rootNavigationService.resetTo('LandingScreen');
}

/** Ends the session on the phone. The next sign-in doesn't wait for the cookies to be cleared. */
export function* endLocalSession(endSession: () => void, logOutAction: Action) {
  clearWebSession().catch(recordError);
  secureStorage.removeUnreadable();
  endSession();
  yield* call(waitUnlessPaused, 0); // so that callers handle their aborted requests first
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

/** Renews the tokens, then sends the request again that failed because they had expired. */
export function* refreshTokenSaga({ errorRequest }: ActionOf<typeof AuthActions.refreshTokenAttempt>) {
  try {
    yield* call(SessionManager.refreshSession);
    if (errorRequest) request('MW', errorRequest, anything).catch(reportUnexpectedError);
  } catch {
    yield put(AuthActions.refreshTokenFailure());
  }
}

export function* watchAuthActions() {
  watchLatest(AuthActions.login, getUserInfo);
  watchLatest(AuthActions.refreshTokenAttempt, refreshTokenSaga);
  watchLeading(AuthActions.userLogoutRequest, userLogoutSaga);
  yield takeEvery(SESSION_END_TYPES, () => {
    SessionManager.clearSession();
    survey.address = ''; // meant for the user who was signed in
  });
}
