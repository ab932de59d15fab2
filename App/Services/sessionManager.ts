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
let session = new AbortController();
let renewal: Promise<Tokens> | undefined;
/** Another object as soon as the session may act for another line than before. */
let line = {};
/** While it runs the service may act for another line than the app. */
let correction: Promise<void> | undefined;
/** The last call that brings new tokens by itself, until it is over. */
let exchange: Promise<void> | undefined;
/** Counts whatever brings tokens, as it is sent: each pair ends those of what was sent before. */
let sent = 0;
/** Which of these has brought the present ones. */
let heldFrom = 0;

/** The tokens that hold now: a call may have renewed them since the user was read from the store. */
export const heldTokens = (): Tokens => ({
  accessToken: SessionManager.TOKEN_SESSSION ?? '',
  refreshToken: SessionManager.REFRESH_TOKEN_SESSION ?? '',
});

function hold({ accessToken, refreshToken }: Partial<Tokens>, from = ++sent) {
  heldFrom = from;
  SessionManager.TOKEN_SESSSION = accessToken;
  SessionManager.REFRESH_TOKEN_SESSION = refreshToken;
}

const TIMEOUT_MS = 20_000;

/** Resolves after those who asked have heard the answer or the failure, and where neither comes, after a while. */
export const whenOver = (answer: Promise<unknown>) =>
  new Promise<void>((resolve) => {
    const timeout = setTimeout(resolve, TIMEOUT_MS);
    const end = () => {
      clearTimeout(timeout);
      setTimeout(resolve);
    };
    answer.then(end, end);
  });

/** Nobody waits for it, and no other session is touched by it. */
export function endAtService({ accessToken, refreshToken }: Tokens) {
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
  adopt(tokens: Tokens, from?: number) {
    hold(tokens, from);
    store.dispatch(AuthActions.refreshTokenSuccess(tokens));
  },

  /** Ends the session on the phone; the service isn't told. */
  forgetSession() {
    hold({});
    session.abort();
    session = new AbortController();
  },

  /** Ends the session: on the phone at once, at the service when that hears of it. */
  clearSession() {
    const tokens = heldTokens();
    SessionManager.forgetSession();
    if (tokens.refreshToken) endAtService(tokens);
  },

  /** Only to be compared: if it is another object than when a call was sent, the answer may be another line's. */
  line: () => line,
  changeLine() {
    line = {};
  },

  /** Other calls wait for the end of this one, which tells the service again for whom it acts. */
  async correct(choice: Promise<void>) {
    const all = Promise.all([correction, choice]).then(() => undefined);
    correction = all;
    await all;
    if (correction === all) correction = undefined;
  },
  correction: () => correction,

  /** Aborted when the session ends. */
  signal: () => session.signal,

  /** One call for all who ask while it runs: a refresh token is good for one refresh. */
  renewTokens() {
    renewal ??= renewTokens().finally(() => {
      renewal = undefined;
    });
    return renewal;
  },

  /**
   * Sends a call that brings new tokens itself, and takes them over. It and a renewal wait for each other: of two at once
   * the one pair would end the other, and where both answers are lost, so is the session.
   */
  async exchange<T>(ask: (held: Tokens) => Promise<T>, tokensOf: (answer: T) => Tokens) {
    while (renewal) await renewal.catch(() => undefined);
    const from = ++sent;
    const answer = ask(heldTokens()).then((answer) => {
      SessionManager.changeLine();
      if (from > heldFrom) SessionManager.adopt(tokensOf(answer), from);
      return answer;
    });
    exchange = whenOver(answer);
    return answer;
  },

  /** Renews the tokens, and with them the session of the prime back end. */
  async refreshSession() {
    const isJoining = renewal !== undefined;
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
function newerThan(former: Tokens) {
  const held = heldTokens();
  return held.refreshToken && held.refreshToken !== former.refreshToken ? held : undefined;
}

async function renewTokens(): Promise<Tokens> {
  const former = heldTokens();
  const { signal } = session;
  await exchange;
  if (!former.refreshToken || signal.aborted) throw new Error('There is no session to renew');
  const brought = newerThan(former);
  if (brought) return brought;
  const call = { method: 'post', url: 'refresh/sca', data: former, signal, timeout: RENEWAL_TIMEOUT_MS };
  const answer = await send(sessionClient, call, tokensSchema).catch((failure: ApiError) => failure);
  const newer = newerThan(former);
  if (newer) return newer;
  if (answer instanceof ApiError) {
    if (answer.status === 400 || answer.status === 401) SessionManager.logout();
    throw answer;
  }
  SessionManager.adopt(answer);
  runSafely(() => hostBridge.setUserToken(JSON.stringify(answer)));
  return answer;
}
