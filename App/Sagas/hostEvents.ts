import { REHYDRATE } from 'redux-persist';
import type { PersistPartial } from 'redux-persist/es/persistReducer';
import { buffers, eventChannel } from 'redux-saga';
import { put, take } from 'redux-saga/effects';
import { recordError } from '../Analytics/crashReporter';
import { runSafely } from '../Analytics/runSafely';
import { appConfig } from '../Config/appConfig';
import type { AppUser } from '../Customer/appUser';
import { isNoConsumer } from '../Customer/kinds';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { waitUnlessPaused } from '../Platform/appState';
import { hostBridge } from '../Platform/hostBridge';
import { type HostEvents, onHostEvent } from '../Platform/hostEvents';
import { SessionManager, tokensSchema } from '../Services/http/sessionManager';
import { AuthActions, SESSION_END_TYPES } from '../Store/auth';
import type { RootState } from '../Store/reducers';
import { secureStorage } from '../Store/tools/secureStorage';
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

const isRestored = (state: RootState & Partial<PersistPartial>) =>
  [state, state.auth].every(({ _persist }) => _persist?.rehydrated !== false);

/** Waits until the store has been restored, because it contains no user before that. */
function* waitForRehydration() {
  while (!(yield* select(isRestored))) yield take(REHYDRATE);
}

/** Business customers who signed in without a password can continue with one. All others return to the first screen. */
function showSignIn(user: AppUser) {
  if (user.isSeamless && isNoConsumer(user))
    rootNavigationService.resetTo('SSOScreen', { url: `${appConfig.auth_url}/scaLogin`, isSeamless: false });
  else rootNavigationService.resetTo('WelcomeScreen');
}

function* logOut(user: AppUser) {
  runSafely(() => hostBridge.logOut());
  yield* call(waitUnlessPaused, 100); // the host still needs the tokens to end its own session
  yield put(AuthActions.userLogoutRequest({ token: user.accessToken, refreshToken: user.refreshToken }));
  showSignIn(user);
  yield take(SESSION_END_TYPES);
}

function* handleSessionEvent(event: SessionEvent) {
  yield* waitForRehydration();
  const user = yield* select(({ auth }) => auth.user);
  // The host may send this event again in response to `logOut`. By then there is no user, and a new sign-in continues.
  if (event === 'log-out' && user) yield* logOut(user);
  else if (event === 'log-out') {
    showLanding();
    secureStorage.removeUnreadable(); // it may contain a user, whom the next start would restore
  } else if (user && !('error' in event)) SessionManager.saveTokens(tokensSchema(event, 'updateReactRefreshToken'));
}

/** Handles changes that the host makes to the session, from the app's start and on all screens. */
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
