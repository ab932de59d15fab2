import { appConfig } from '../Config/appConfig';
import { phoneNumber } from '../Customer/appUser';
import { hostBridge } from '../Platform/hostBridge';
import { AuthActions } from '../Store/auth';
import { type Checked, record, text } from '../Store/check';
import { SessionActions } from '../Store/session';
import { store } from '../Store/store';
import { type CallFailure, send } from './answer';
import { createClient } from './createClient';

export const checkTokens = record({ accessToken: text, refreshToken: text });
export type Tokens = Checked<typeof checkTokens>;

/** For the calls that renew and end a session: they neither wait for a refresh nor ask for one. */
export const sessionClient = createClient({ baseURL: appConfig.auth_url, timeout: appConfig.network_timeout });

/** Calls sent in this session end with it: their answers are not for whoever signs in next. */
let session = new AbortController();
let renewal: Promise<Tokens> | undefined;

/** As they are now: calls on the way may have renewed them. */
export const heldTokens = (): Tokens => ({
  accessToken: SessionManager.TOKEN_SESSSION ?? '',
  refreshToken: SessionManager.REFRESH_TOKEN_SESSION ?? '',
});

/** Keeps the tokens of the sign-in session for the HTTP clients. */
export const SessionManager = {
  TOKEN_SESSSION: undefined as string | undefined,
  REFRESH_TOKEN_SESSION: undefined as string | undefined,

  updateToken(accessToken?: string, refreshToken?: string) {
    SessionManager.TOKEN_SESSSION = accessToken;
    SessionManager.REFRESH_TOKEN_SESSION = refreshToken;
  },

  clearSession() {
    SessionManager.updateToken();
    session.abort();
    session = new AbortController();
  },

  /** Aborted when the session ends. */
  signal: () => session.signal,

  /** One call for all who ask while it runs: a refresh token is good for one refresh. */
  renewTokens() {
    renewal ??= renewTokens().finally(() => {
      renewal = undefined;
    });
    return renewal;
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

/** All other calls wait for a refresh: where the connection was lost on the way, not for long. */
const REFRESH_PATIENCE = 60_000;

async function renewTokens(): Promise<Tokens> {
  const { accessToken, refreshToken } = heldTokens();
  if (!refreshToken) throw new Error('There is no session to renew');
  const call = {
    method: 'post',
    url: 'refresh/sca',
    data: { refreshToken, accessToken },
    signal: session.signal,
    timeout: REFRESH_PATIENCE,
  };
  const tokens = await send(sessionClient, call, checkTokens).catch((failure: CallFailure) => {
    const isRefused = failure.status === 400 || failure.status === 401;
    // The host may have renewed them meanwhile: then the session lives.
    if (isRefused && SessionManager.REFRESH_TOKEN_SESSION === refreshToken) SessionManager.logout();
    throw failure;
  });
  // Those of the host or of a newly chosen line came later than this was asked for.
  if (SessionManager.REFRESH_TOKEN_SESSION !== refreshToken) return heldTokens();
  SessionManager.updateToken(tokens.accessToken, tokens.refreshToken);
  store.dispatch(AuthActions.refreshTokenSuccess(tokens));
  hostBridge.setUserToken(JSON.stringify(tokens));
  return tokens;
}
