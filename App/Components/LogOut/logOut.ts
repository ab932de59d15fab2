import { runSafely } from '../../Analytics/runSafely';
import type { AppUser } from '../../Customer/appUser';
import { hostBridge } from '../../Platform/hostBridge';
import { AuthActions } from '../../Store/auth';
import { store } from '../../Store/store';

/** Notifies the host first, because it needs the tokens for its own logout, and ours invalidates them. */
export function logOut(user: AppUser | null) {
  runSafely(() => hostBridge.logOut());
  setTimeout(() => {
    const { accessToken, refreshToken } = user ?? {};
    store.dispatch(AuthActions.userLogoutRequest({ token: accessToken, refreshToken }));
  }, 100);
}
