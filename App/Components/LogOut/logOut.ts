import { runSafely } from '../../Analytics/runSafely';
import { waitUnlessPaused } from '../../Platform/appState';
import { hostBridge } from '../../Platform/hostBridge';
import { AuthActions } from '../../Store/auth';
import { store } from '../../Store/store';

/** Notifies the host first, because it needs the tokens for its own logout, and ours invalidates them. */
export async function logOut() {
  const { accessToken, refreshToken } = store.getState().auth.user ?? {};
  runSafely(() => hostBridge.logOut());
  await waitUnlessPaused(100);
  store.dispatch(AuthActions.userLogoutRequest({ token: accessToken, refreshToken }));
}
