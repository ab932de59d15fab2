import { runSafely } from '../../Analytics/runSafely';
import { appConfig } from '../../Config/appConfig';
import { getPhoneNumber } from '../../Customer/appUser';
import { waitUnlessPaused } from '../../Platform/appState';
import { hostBridge } from '../../Platform/hostBridge';
import { AuthActions } from '../../Store/auth';
import { SessionActions } from '../../Store/session';
import { store } from '../../Store/store';
import { anything, type Infer, record, text } from '../../Store/tools/schema';
import { ApiError, send, toApiError } from './apiResponse';
import { createClient } from './createClient';

export const tokensSchema = record({ accessToken: text, refreshToken: text });
export type Tokens = Infer<typeof tokensSchema>;

/** Sends the requests that renew or end a session, or select a line. They neither wait for a renewal nor cause one. */
export const sessionClient = createClient({ baseURL: appConfig.auth_url, timeout: appConfig.network_timeout });

/** Aborts the requests of a session when it ends, so that the next user never gets their responses. */
let sessionController = new AbortController();
/** The last request that returns new tokens; the next one waits for it. */
let lastTokenRequest: Promise<unknown> = Promise.resolve();
/** Shared by concurrent callers, because a refresh token works only once. */
let pendingRenewal: Promise<Tokens> | undefined;

/** A request may have renewed them since the user was read from the store. */
export const getCurrentTokens = (): Tokens => ({
  accessToken: SessionManager.TOKEN_SESSSION ?? '',
  refreshToken: SessionManager.REFRESH_TOKEN_SESSION ?? '',
});

function setCurrentTokens({ accessToken, refreshToken }: Partial<Tokens>) {
  SessionManager.TOKEN_SESSSION = accessToken;
  SessionManager.REFRESH_TOKEN_SESSION = refreshToken;
}

/** Ends a session at the service. Nothing waits for the response. */
export function sendLogout({ accessToken, refreshToken }: Tokens) {
  const headers = { react_cookie: `Authorization=${accessToken}` };
  send(sessionClient, { method: 'post', url: 'logout/sca', data: { refreshToken }, headers }, anything).catch(
    toApiError,
  );
}

/** Holds the tokens of the sign-in session for the HTTP clients. */
export const SessionManager = {
  TOKEN_SESSSION: undefined as string | undefined,
  REFRESH_TOKEN_SESSION: undefined as string | undefined,

  /** Updates the tokens for the HTTP clients and in the store. All new tokens come through here. */
  saveTokens(tokens: Tokens) {
    setCurrentTokens(tokens);
    store.dispatch(AuthActions.refreshTokenSuccess(tokens));
  },

  /** Saves tokens that the host doesn't have yet, and sends them to it. */
  shareTokens(tokens: Tokens) {
    SessionManager.saveTokens(tokens);
    runSafely(() => hostBridge.setUserToken(JSON.stringify(tokens)));
  },

  /** Ends the session on the phone without notifying the service. */
  forgetSession() {
    setCurrentTokens({});
    sessionController.abort();
    sessionController = new AbortController();
  },

  /** Ends the session on the phone at once, and at the service in the background. */
  clearSession() {
    const tokens = getCurrentTokens();
    SessionManager.forgetSession();
    if (tokens.refreshToken) sendLogout(tokens);
  },

  /** Aborted when the session ends. */
  getSignal: () => sessionController.signal,

  /**
   * Renewing the session and selecting a line both return new tokens, which invalidate the previous ones. So these
   * requests run one after the other.
   */
  runTokenRequest<T>(sendRequest: () => Promise<T>) {
    const response = lastTokenRequest.then(sendRequest);
    const afterCallers = () => waitUnlessPaused(0); // they handle the response first
    lastTokenRequest = response.then(afterCallers, afterCallers);
    return response;
  },
  waitForTokenRequests: () => lastTokenRequest,

  /** Renews the tokens after any running token request. Concurrent callers share one renewal. */
  renewTokens() {
    const previousTokens = getCurrentTokens();
    pendingRenewal ??= SessionManager.runTokenRequest(() => SessionManager.renewTokensNow(previousTokens)).finally(
      () => {
        pendingRenewal = undefined;
      },
    );
    return pendingRenewal;
  },

  /**
   * Like `renewTokens`, but doesn't wait for its turn. Only for use within `runTokenRequest`. Sends nothing if others have
   * replaced `previousTokens`.
   */
  async renewTokensNow(previousTokens = getCurrentTokens()): Promise<Tokens> {
    const isSignedIn = () => Boolean(SessionManager.REFRESH_TOKEN_SESSION);
    const hasNewTokens = () => isSignedIn() && SessionManager.REFRESH_TOKEN_SESSION !== previousTokens.refreshToken;
    if (!isSignedIn()) throw new Error('There is no session to renew');
    if (hasNewTokens()) return getCurrentTokens();
    const { signal } = sessionController;
    const call = { method: 'post', url: 'refresh/sca', data: previousTokens, signal, timeout: RENEWAL_TIMEOUT_MS };
    const response = await send(sessionClient, call, tokensSchema).catch((error: ApiError) => error);
    if (hasNewTokens()) return getCurrentTokens();
    if (response instanceof ApiError) {
      if (response.status === 400 || response.status === 401) SessionManager.logout();
      throw response;
    }
    SessionManager.shareTokens(response);
    return response;
  },

  /** Renews the tokens, and with them the session of the prime back end. */
  async refreshSession() {
    const isJoining = pendingRenewal !== undefined;
    const { accessToken } = await SessionManager.renewTokens();
    const number = getPhoneNumber(store.getState().auth.user);
    if (number && !isJoining) store.dispatch(SessionActions.loginPrime(accessToken, number));
  },

  logout() {
    store.dispatch(AuthActions.userLogoutRequest());
  },
};

/** All other requests wait for the new tokens, so a lost connection mustn't block them for long. */
const RENEWAL_TIMEOUT_MS = 60_000;
