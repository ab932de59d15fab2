import { runSafely } from '../../Analytics/runSafely';
import type { AppUser } from '../../Customer/appUser';
import { hostBridge } from '../../Platform/hostBridge';
import { AuthActions } from '../../Store/auth';
import { store } from '../../Store/store';

/** The host goes first: it ends its own session with the tokens that the log-out takes away. */
export function logOut(user: AppUser | null) {
  runSafely(() => hostBridge.logOut());
  setTimeout(() => {
    const { accessToken, refreshToken } = user ?? {};
    store.dispatch(AuthActions.userLogoutRequest({ token: accessToken, refreshToken }));
  }, 100);
}
