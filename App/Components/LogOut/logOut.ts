import { runSafely } from '../../Analytics/runSafely';
import type { AppUser } from '../../Customer/appUser';
import { hostBridge } from '../../Platform/hostBridge';
import { AuthActions } from '../../Store/auth';
import { store } from '../../Store/store';

/** Notifies the host first, because it ends its own session with the tokens that our logout invalidates. */
export function logOut(user: AppUser | null) {
  runSafely(() => hostBridge.logOut());
  setTimeout(() => {
    const { accessToken, refreshToken } = user ?? {};
    store.dispatch(AuthActions.userLogoutRequest({ token: accessToken, refreshToken }));
  }, 100);
}
