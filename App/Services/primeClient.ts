import { appConfig } from '../Config/appConfig';
import { phoneNumber } from '../Customer/appUser';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { record, text } from '../Store/check';
import { SessionActions } from '../Store/session';
import { store } from '../Store/store';
import { createClient } from './createClient';
import { answerStatus } from './failure';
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
const signInAnswer = record({ payload: record({ access_token: text }) });

export const primeAuthService = {
  /** Exchanges the sign-in token for those of the prime back end. */
  async loginPrime(login: { token: string; msisdn: string }) {
    const { data } = await primeSignInClient.post(AuthEndpoints.loginPrime, login, { signal: SessionManager.signal() });
    return signInAnswer(data, AuthEndpoints.loginPrime).payload;
  },
};

const selectedNumber = () => phoneNumber(store.getState().auth.user);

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
    const tokens = await primeAuthService.loginPrime({ token: accessToken, msisdn });
    if (selectedNumber() !== msisdn) throw refused; // nothing is ordered for another line than it was asked for
    store.dispatch(SessionActions.loginEshopSuccess(tokens));
  },
});

const UNAVAILABLE: Record<number, string> = { 502: 'systemDown', 503: 'crowded' };

/** The whole back end is down: the customer is told on a screen of its own, and the caller gets no answer. */
primeClient.interceptors.response.use(undefined, (failure) => {
  const error = UNAVAILABLE[answerStatus(failure) ?? 0];
  const isOurs = failure.config?.baseURL === primeClient.defaults.baseURL; // not the sign-in service's, of a refresh
  if (!error || !isOurs) throw failure;
  rootNavigationService.navigate('ScaErrorScreen', { error, showNavLinkScaErrorBanner: true });
});
