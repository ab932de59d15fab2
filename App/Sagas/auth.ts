import { delay, put, race, call as start, take, takeEvery } from 'redux-saga/effects';
import { recordError } from '../Analytics/crashReporter';
import { type AppUser, normalizeLegacyRole, type WebUser } from '../Customer/appUser';
import { convertMsisdn } from '../Customer/msisdn';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { clearCookies } from '../Platform/cookies';
import { hostBridge } from '../Platform/hostBridge';
import { authApi } from '../Services/auth';
import { clients } from '../Services/providers';
import { failureOf } from '../Services/request';
import { SessionManager } from '../Services/sessionManager';
import { AppActions } from '../Store/app';
import { AuthActions, SESSION_ENDS, type SignInRequest } from '../Store/auth';
import type { ActionOf } from '../Store/slice';
import { handleApixData, TealiumActions } from '../Store/tealium';
import { call, latest, leading, select } from './effects';

/** Everybody confirms the e-mail address, and a Romanian mobile number where there is one. */
const isVerified = ({ email_verified, phone_number_verified, phone_number }: WebUser) =>
  email_verified === true && (phone_number_verified === true || !phone_number?.startsWith('407'));

function* signIn(userInfo: SignInRequest) {
  const userData = userInfo.updateFlag
    ? yield* call(authApi.updateProfile, userInfo)
    : yield* call(authApi.login, userInfo);
  const chosen = yield* select(({ auth }) => auth.user?.legacyRole);
  if (userInfo.updateFlag && chosen) userData.legacyRole = chosen; // it outlives the renewal
  const verified = userData.isSeamless || userInfo.updateFlag === true || isVerified(userData.webUser ?? {});
  hostBridge.setUserInfo(JSON.stringify(userData));

  if (userData.isSeamless && userData.legacyRole) {
    const qlPhoneNumber = convertMsisdn(userData.legacyRole.qlPhoneNumber);
    userData.legacyRole = normalizeLegacyRole({ ...userData.legacyRole, qlPhoneNumber });
    yield put(TealiumActions.getApixToken(handleApixData(qlPhoneNumber)));
  }
  yield put(AuthActions.loginSuccess({ userData }, userInfo, verified));
  if (verified && userInfo.navigation) rootNavigationService.navigate('DashboardScreen');
}

/** Whoever was signed in no longer is. */
function* fail() {
  if (yield* select(({ auth }) => auth.isLoggedIn)) showLanding();
  yield put(AuthActions.loginFailure('error'));
}

/**
 * Whatever has failed, who was signed in stays so: the refusal of their tokens logs out by itself. Not so one who has yet
 * to confirm the account.
 */
function* goOnUnasked(userInfo: SignInRequest) {
  const { user, isVerified } = yield* select(({ auth }) => auth);
  if (userInfo.updateFlag && isVerified && user)
    yield put(AuthActions.loginSuccess({ userData: user }, userInfo, true));
  else yield* fail();
}

/** How long a start waits for the back end. */
const START_PATIENCE = 20_000;

/** Signs in, or in again. A log-out ends it. */
export function* getUserInfo({ userInfo }: ActionOf<typeof AuthActions.login>) {
  const isStart = userInfo.updateFlag && !userInfo.navigation;
  try {
    const { isLate } = yield race({
      isDone: start(signIn, userInfo),
      isLoggedOut: take(AuthActions.userLogoutRequest.type),
      ...(isStart && { isLate: delay(START_PATIENCE) }),
    });
    if (isLate) yield* goOnUnasked(userInfo);
  } catch (error) {
    failureOf(error);
    yield* goOnUnasked(userInfo);
  } finally {
    yield put(AppActions.changeSplashStatus());
  }
}

/** Screens of somebody who is signed out. They stay: the host, or a start, may already have led there. */
const ENTRANCES = ['WelcomeScreen', 'SSOScreen', 'LandingScreen'];

function showLanding() {
  const routes = rootNavigationService.getNavigator()?.getRootState()?.routes ?? [];
  if (!routes.every(({ name }) => ENTRANCES.includes(name))) rootNavigationService.resetTo('LandingScreen');
}

/** The customer need not wait for this, nor must whoever signs in next. */
const endAtService = (user: AppUser) => authApi.userLogout(user).catch(failureOf);

/** Ends the session on the phone, whatever the service says to it. */
export function* userLogoutSaga() {
  const user = yield* select(({ auth }) => auth.user);
  const forgotten = clearCookies().catch(recordError);
  if (user) endAtService(user);
  yield race([start(() => forgotten), delay(2000)]);
  showLanding();
  SessionManager.clearSession();
  yield delay(0); // the calls that ended with the session tell their callers first
  yield put(user ? AuthActions.userLogoutSuccess() : AuthActions.userLogoutFailure());
}

/** Renews the tokens, then sends the call that had failed for want of them once more. */
export function* refreshTokenSaga({ errorRequest }: ActionOf<typeof AuthActions.refreshTokenAttempt>) {
  try {
    yield* call(SessionManager.refreshSession);
    if (errorRequest) clients.MW.request(errorRequest).catch(recordError);
  } catch {
    yield put(AuthActions.refreshTokenFailure());
  }
}

export function* watchAuthActions() {
  yield latest(AuthActions.login, getUserInfo);
  yield latest(AuthActions.refreshTokenAttempt, refreshTokenSaga);
  /** A log-out ends once. With every session go its tokens, whoever declares it over. */
  yield leading(AuthActions.userLogoutRequest, userLogoutSaga);
  yield takeEvery(SESSION_ENDS, SessionManager.clearSession);
}
