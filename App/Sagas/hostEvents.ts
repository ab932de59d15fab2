import { REHYDRATE } from 'redux-persist';
import { buffers, eventChannel } from 'redux-saga';
import { delay, put, take } from 'redux-saga/effects';
import { recordError } from '../Analytics/crashReporter';
import { runSafely } from '../Analytics/runSafely';
import { appConfig } from '../Config/appConfig';
import type { AppUser } from '../Customer/appUser';
import { isNoConsumer } from '../Customer/kinds';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { hostBridge } from '../Platform/hostBridge';
import { type HostEvents, onHostEvent } from '../Platform/hostEvents';
import { SessionManager, tokensSchema } from '../Services/sessionManager';
import { AuthActions, SESSION_END_TYPES } from '../Store/auth';
import { showLanding } from './auth';
import { call, select } from './tools/effects';

type SessionEvent = HostEvents['updateReactRefreshToken'] | 'log-out';

const createSessionEventChannel = () =>
  eventChannel<SessionEvent>((emit) => {
    const unsubscribers = [
      onHostEvent('updateReactRefreshToken', (tokens) => emit({ ...tokens })),
      onHostEvent('navigateToLandingScreen', () => emit('log-out')),
    ];
    return () => {
      for (const unsubscribe of unsubscribers) unsubscribe();
    };
  }, buffers.expanding());

/** Waits until the store has been restored: before, it knows of no customer. */
function* waitForRehydration() {
  while ((yield* select(({ auth }) => auth._persist))?.rehydrated === false) yield take(REHYDRATE);
}

/** Businesses without a password can go on with one; everybody else begins anew. */
function showSignIn(user: AppUser) {
  if (user.isSeamless && isNoConsumer(user))
    rootNavigationService.resetTo('SSOScreen', { url: `${appConfig.auth_url}/scaLogin`, isSeamless: false });
  else rootNavigationService.resetTo('WelcomeScreen');
}

function* logOut(user: AppUser) {
  runSafely(() => hostBridge.logOut());
  yield delay(100); // the host ends its own session with the tokens that the log-out takes away
  yield put(AuthActions.userLogoutRequest({ token: user.accessToken, refreshToken: user.refreshToken }));
  showSignIn(user);
  yield take(SESSION_END_TYPES);
}

function* handleSessionEvent(event: SessionEvent) {
  yield* waitForRehydration();
  const user = yield* select(({ auth }) => auth.user);
  // The host may say so of the log-out that it was just asked for: whoever signs in meanwhile goes on.
  if (event === 'log-out') yield* user ? logOut(user) : call(showLanding);
  else if (user && !('error' in event)) SessionManager.saveTokens(tokensSchema(event, 'updateReactRefreshToken'));
}

/** What happens to the session on the host's own screens: heard from the first moment, whatever the app shows. */
export function* watchHostEvents() {
  const events = yield* call(createSessionEventChannel);
  while (true) {
    const event: SessionEvent = yield take(events);
    try {
      yield* handleSessionEvent(event);
    } catch (error) {
      recordError(error);
    }
  }
}
