import { runSafely } from '../Analytics/runSafely';
import { appConfig } from '../Config/appConfig';
import { phoneNumber } from '../Customer/appUser';
import { hostBridge } from '../Platform/hostBridge';
import { AuthActions } from '../Store/auth';
import { anything, type Infer, record, text } from '../Store/schema';
import { SessionActions } from '../Store/session';
import { store } from '../Store/store';
import { ApiError, send, toApiError } from './apiResponse';
import { createClient } from './createClient';

export const tokensSchema = record({ accessToken: text, refreshToken: text });
export type Tokens = Infer<typeof tokensSchema>;

/** For the calls that renew and end a session: they neither wait for a refresh nor ask for one. */
export const sessionClient = createClient({ baseURL: appConfig.auth_url, timeout: appConfig.network_timeout });

/** Calls sent in this session end with it: their answers are not for whoever signs in next. */
let sessionController = new AbortController();
let pendingRenewal: Promise<Tokens> | undefined;
/** Another object as soon as the session may act for another line than before. */
let lineVersion = {};
/** While it runs the service may act for another line than the app. */
let pendingLineChoice: Promise<void> | undefined;
/** The last call that brings new tokens by itself, until it is over. */
let pendingTokenRequest: Promise<void> | undefined;
/** Counts whatever brings tokens, as it is sent: each pair ends those of what was sent before. */
let lastTokenRequestId = 0;
/** Which of these has brought the present ones. */
let currentTokensRequestId = 0;

/** The tokens that hold now: a call may have renewed them since the user was read from the store. */
export const getCurrentTokens = (): Tokens => ({
  accessToken: SessionManager.TOKEN_SESSSION ?? '',
  refreshToken: SessionManager.REFRESH_TOKEN_SESSION ?? '',
});

function setCurrentTokens({ accessToken, refreshToken }: Partial<Tokens>, requestId = ++lastTokenRequestId) {
  currentTokensRequestId = requestId;
  SessionManager.TOKEN_SESSSION = accessToken;
  SessionManager.REFRESH_TOKEN_SESSION = refreshToken;
}

const TIMEOUT_MS = 20_000;

/** Resolves after those who asked have heard the answer or the failure, and where neither comes, after a while. */
export const waitUntilSettled = (response: Promise<unknown>) =>
  new Promise<void>((resolve) => {
    const timeout = setTimeout(resolve, TIMEOUT_MS);
    const end = () => {
      clearTimeout(timeout);
      setTimeout(resolve);
    };
    response.then(end, end);
  });

/** Nobody waits for it, and no other session is touched by it. */
export function sendLogout({ accessToken, refreshToken }: Tokens) {
  const headers = { react_cookie: `Authorization=${accessToken}` };
  send(sessionClient, { method: 'post', url: 'logout/sca', data: { refreshToken }, headers }, anything).catch(
    toApiError,
  );
}

/** Keeps the tokens of the sign-in session for the HTTP clients. */
export const SessionManager = {
  TOKEN_SESSSION: undefined as string | undefined,
  REFRESH_TOKEN_SESSION: undefined as string | undefined,

  /** The one place that takes over new tokens: for the clients, and for the user in the store. */
  saveTokens(tokens: Tokens, requestId?: number) {
    setCurrentTokens(tokens, requestId);
    store.dispatch(AuthActions.refreshTokenSuccess(tokens));
  },

  /** Ends the session on the phone; the service isn't told. */
  forgetSession() {
    setCurrentTokens({});
    sessionController.abort();
    sessionController = new AbortController();
  },

  /** Ends the session: on the phone at once, at the service when that hears of it. */
  clearSession() {
    const tokens = getCurrentTokens();
    SessionManager.forgetSession();
    if (tokens.refreshToken) sendLogout(tokens);
  },

  /** Only to be compared: if it is another object than when a call was sent, the answer may be another line's. */
  getLineVersion: () => lineVersion,
  markLineChanged() {
    lineVersion = {};
  },

  /** Other calls wait for the end of this one, which tells the service again for whom it acts. */
  async holdCallsUntil(choice: Promise<void>) {
    const all = Promise.all([pendingLineChoice, choice]).then(() => undefined);
    pendingLineChoice = all;
    await all;
    if (pendingLineChoice === all) pendingLineChoice = undefined;
  },
  getPendingLineChoice: () => pendingLineChoice,

  /** Aborted when the session ends. */
  getSignal: () => sessionController.signal,

  /** One call for all who ask while it runs: a refresh token is good for one refresh. */
  renewTokens() {
    pendingRenewal ??= fetchNewTokens().finally(() => {
      pendingRenewal = undefined;
    });
    return pendingRenewal;
  },

  /**
   * Sends a call that brings new tokens itself, and takes them over. It and a renewal wait for each other: of two at once
   * the one pair would end the other, and where both answers are lost, so is the session.
   */
  async requestTokens<T>(sendRequest: (currentTokens: Tokens) => Promise<T>, selectTokens: (response: T) => Tokens) {
    while (pendingRenewal) await pendingRenewal.catch(() => undefined);
    const requestId = ++lastTokenRequestId;
    const response = sendRequest(getCurrentTokens()).then((response) => {
      SessionManager.markLineChanged();
      if (requestId > currentTokensRequestId) SessionManager.saveTokens(selectTokens(response), requestId);
      return response;
    });
    pendingTokenRequest = waitUntilSettled(response);
    return response;
  },

  /** Renews the tokens, and with them the session of the prime back end. */
  async refreshSession() {
    const isJoining = pendingRenewal !== undefined;
    const { accessToken } = await SessionManager.renewTokens();
    const number = phoneNumber(store.getState().auth.user);
    if (number && !isJoining) store.dispatch(SessionActions.loginPrime(accessToken, number));
  },

  logout() {
    store.dispatch(AuthActions.userLogoutRequest());
  },
};

/** All other calls wait for new tokens: where the connection was lost on the way, not for long. */
export const RENEWAL_TIMEOUT_MS = 60_000;

/** Those of the host or of a newly chosen line that came since the former were refused. */
function getTokensNewerThan(previousTokens: Tokens) {
  const currentTokens = getCurrentTokens();
  return currentTokens.refreshToken && currentTokens.refreshToken !== previousTokens.refreshToken
    ? currentTokens
    : undefined;
}

async function fetchNewTokens(): Promise<Tokens> {
  const previousTokens = getCurrentTokens();
  const { signal } = sessionController;
  await pendingTokenRequest;
  if (!previousTokens.refreshToken || signal.aborted) throw new Error('There is no session to renew');
  const receivedTokens = getTokensNewerThan(previousTokens);
  if (receivedTokens) return receivedTokens;
  const call = { method: 'post', url: 'refresh/sca', data: previousTokens, signal, timeout: RENEWAL_TIMEOUT_MS };
  const response = await send(sessionClient, call, tokensSchema).catch((error: ApiError) => error);
  const newerTokens = getTokensNewerThan(previousTokens);
  if (newerTokens) return newerTokens;
  if (response instanceof ApiError) {
    if (response.status === 400 || response.status === 401) SessionManager.logout();
    throw response;
  }
  SessionManager.saveTokens(response);
  runSafely(() => hostBridge.setUserToken(JSON.stringify(response)));
  return response;
}
