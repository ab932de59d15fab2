import { appConfig } from '../Config/appConfig';
import { phoneNumber } from '../Customer/appUser';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { record, text } from '../Store/schema';
import { SessionActions } from '../Store/session';
import { store } from '../Store/store';
import { ApiError, payload, send } from './apiResponse';
import { addAuthInterceptors } from './authInterceptors';
import { createClient } from './createClient';
import { getCurrentTokens, SessionManager } from './sessionManager';

export const appUrls = {
  baseURL: appConfig.prime_bff_url,
  timeout: 60_000,
  headers: { 'Content-Type': 'application/json', 'client-id': appConfig.primeClientId },
};

/** The client of the digital-sales back end, which answers `{ errorCode, payload }`. */
export const primeClient = createClient(appUrls);
/** For its sign-in, which can neither wait for itself nor be refreshed. */
export const primeSignInClient = createClient(appUrls);

export const AuthEndpoints = { loginPrime: '/oidc/api/user/seamlessLoginSso' };

/** Whether the last sign-in has succeeded. */
let pendingSignIn: Promise<boolean> | undefined;

export const primeAuthService = {
  /** Exchanges the sign-in token for those of the prime back end. */
  loginPrime(login: { token: string; msisdn: string }) {
    const response = send(
      primeSignInClient,
      { method: 'post', url: AuthEndpoints.loginPrime, data: login, signal: SessionManager.getSignal() },
      payload(record({ access_token: text })),
    );
    pendingSignIn = response.then(
      () => true,
      () => false,
    );
    return response;
  },
};

const getPhoneNumber = () => phoneNumber(store.getState().auth.user);

const OUTAGE_REASONS: Partial<Record<number, string>> = { 502: 'systemDown', 503: 'crowded' };

/** Why the whole back end is down, if it is; also where only its sign-in said so. */
export function getOutageReason({ isSent, status, cause }: ApiError) {
  const reason = isSent ? status : cause instanceof ApiError && cause.status;
  return OUTAGE_REASONS[reason || 0];
}

/** The customer is told on a screen of its own. */
export function handleOutage(error: ApiError) {
  const outageReason = getOutageReason(error);
  if (outageReason)
    rootNavigationService.navigate('ScaErrorScreen', { error: outageReason, showNavLinkScaErrorBanner: true });
}

/** For the chosen line: once more when another is chosen meanwhile. */
async function signIn(): Promise<void> {
  const msisdn = getPhoneNumber() ?? '';
  const token = getCurrentTokens().accessToken;
  const tokens = await primeAuthService.loginPrime({ token, msisdn });
  if (getPhoneNumber() !== msisdn) return signIn();
  store.dispatch(SessionActions.loginEshopSuccess(tokens));
}

addAuthInterceptors(primeClient, {
  header: 'Authorization',
  getHeaderValue: () => {
    const { accessToken } = store.getState().session;
    return accessToken ? `Bearer ${accessToken}` : undefined;
  },
  async refreshSession(unauthorizedError) {
    if (!getPhoneNumber()) throw unauthorizedError;
    // Right after a sign-in the first calls come before their token: two sign-ins at once would take it from each other.
    if (store.getState().session.loading && (await pendingSignIn)) return;
    await SessionManager.renewTokens();
    await signIn();
  },
});
