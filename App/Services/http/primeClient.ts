import { appConfig } from '../../Config/appConfig';
import { getPhoneNumber } from '../../Customer/appUser';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { SessionActions } from '../../Store/session';
import { store } from '../../Store/store';
import { record, text } from '../../Store/tools/schema';
import { isEqual } from '../../Store/tools/structuralSharing';
import { ApiError, payload, send } from './apiResponse';
import { addAuthInterceptors } from './authInterceptors';
import { createClient } from './createClient';
import { getCurrentTokens, SessionManager } from './sessionManager';

export const appUrls = {
  baseURL: appConfig.prime_bff_url,
  timeout: 60_000,
  headers: { 'Content-Type': 'application/json', 'client-id': appConfig.primeClientId },
};

/** Client for digital sales. */
export const primeClient = createClient(appUrls);
/** Only for the sign-in to digital sales, because requests of `primeClient` may have to wait for it. */
export const primeSignInClient = createClient(appUrls);

export const AuthEndpoints = { loginPrime: '/oidc/api/user/seamlessLoginSso' };

interface Login {
  token: string;
  msisdn: string;
}

const sendSignIn = (login: Login) =>
  send(
    primeSignInClient,
    { method: 'post', url: AuthEndpoints.loginPrime, data: login, signal: SessionManager.getSignal() },
    payload(record({ access_token: text })),
  );

let lastSignIn: { login: Login; response: ReturnType<typeof sendSignIn>; isRunning: boolean } | undefined;

export const primeAuthService = {
  /**
   * Exchanges the user's access token for one of digital sales. Concurrent callers share one request, because a second one
   * would invalidate the tokens of the first.
   */
  loginPrime(login: Login) {
    if (lastSignIn?.isRunning && isEqual(lastSignIn.login, login)) return lastSignIn.response;
    const signIn = { login, response: sendSignIn(login), isRunning: true };
    const end = () => {
      signIn.isRunning = false;
    };
    signIn.response.then(end, end);
    lastSignIn = signIn;
    return signIn.response;
  },
};

const isLastSignInSuccessful = async () =>
  lastSignIn?.response.then(
    () => true,
    () => false,
  );

const getCurrentNumber = () => getPhoneNumber(store.getState().auth.user);

const OUTAGE_REASONS: Partial<Record<number, 'systemDown' | 'crowded'>> = { 502: 'systemDown', 503: 'crowded' };

/**
 * Returns why digital sales is down, or undefined if it isn't. The error may come from the request or from the sign-in
 * that it waited for.
 */
export function getOutageReason({ isSent, status, cause }: ApiError) {
  const reason = isSent ? status : cause instanceof ApiError && cause.status;
  return OUTAGE_REASONS[reason || 0];
}

/** Opens the error screen if digital sales is down. */
export function handleOutage(error: ApiError) {
  const outageReason = getOutageReason(error);
  if (outageReason)
    rootNavigationService.navigate('ScaErrorScreen', { error: outageReason, showNavLinkScaErrorBanner: true });
}

/** Signs in with the selected line, and again if another line is selected in the meantime. */
async function signIn(): Promise<void> {
  const msisdn = getCurrentNumber();
  if (!msisdn) throw new Error('The selected line has no number to sign in with');
  const token = getCurrentTokens().accessToken;
  const tokens = await primeAuthService.loginPrime({ token, msisdn });
  if (getCurrentNumber() !== msisdn) return signIn();
  store.dispatch(SessionActions.loginEshopSuccess(tokens));
}

addAuthInterceptors(primeClient, {
  header: 'Authorization',
  getHeaderValue: () => {
    const { accessToken } = store.getState().session;
    return accessToken ? `Bearer ${accessToken}` : undefined;
  },
  async onUnauthorized(unauthorizedError) {
    if (!getCurrentNumber()) throw unauthorizedError;
    // The first requests may fail while the sign-in is still running. A second sign-in would invalidate its tokens.
    if (store.getState().session.loading && (await isLastSignInSuccessful())) return;
    await SessionManager.renewTokens();
    await signIn();
  },
});
