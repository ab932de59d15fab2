import { appConfig } from '../Config/appConfig';
import { phoneNumber } from '../Customer/appUser';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { record, text } from '../Store/check';
import { SessionActions } from '../Store/session';
import { store } from '../Store/store';
import { CallFailure, payload, send } from './answer';
import { createClient } from './createClient';
import { keepSession } from './refresh';
import { SessionManager } from './sessionManager';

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

export const primeAuthService = {
  /** Exchanges the sign-in token for those of the prime back end. */
  loginPrime: (login: { token: string; msisdn: string }) =>
    send(
      primeSignInClient,
      { method: 'post', url: AuthEndpoints.loginPrime, data: login, signal: SessionManager.signal() },
      payload(record({ access_token: text })),
    ),
};

const selectedNumber = () => phoneNumber(store.getState().auth.user);

const UNAVAILABLE: Record<number, string> = { 502: 'systemDown', 503: 'crowded' };

/** The whole back end is down: the customer is told on a screen of its own. */
function tellIfDown(failure: { status?: number }): never {
  const error = UNAVAILABLE[failure.status ?? 0];
  if (error) rootNavigationService.navigate('ScaErrorScreen', { error, showNavLinkScaErrorBanner: true });
  throw failure;
}

keepSession(primeClient, {
  header: 'Authorization',
  value: () => {
    const { accessToken } = store.getState().session;
    return accessToken ? `Bearer ${accessToken}` : undefined;
  },
  async refreshSession(refused) {
    const msisdn = selectedNumber();
    if (!msisdn) throw refused;
    const { accessToken } = await SessionManager.renewTokens();
    const tokens = await primeAuthService.loginPrime({ token: accessToken, msisdn }).catch(tellIfDown);
    if (selectedNumber() !== msisdn) throw refused; // nothing is ordered for another line than it was asked for
    store.dispatch(SessionActions.loginEshopSuccess(tokens));
  },
});

// A call that waited for a refresh in vain has been told of already.
primeClient.interceptors.response.use(undefined, (failure) => {
  if (failure instanceof CallFailure) throw failure;
  tellIfDown(failure);
});
