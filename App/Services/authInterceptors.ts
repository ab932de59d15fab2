import axios, { type AxiosInstance, type InternalAxiosRequestConfig } from 'axios';
import { appConfig } from '../Config/appConfig';
import { type AppUser, isSameLine, phoneNumber } from '../Customer/appUser';
import { AuthActions, isLineInDoubt } from '../Store/auth';
import { store } from '../Store/store';
import { ApiError } from './apiResponse';
import { SessionManager } from './sessionManager';

interface Session {
  /** The header that carries the token, and its value as it is now; absent while there is no token. */
  header: string;
  value: () => string | undefined;
  /** Is given the failure, with status 401, that asked for it. */
  refreshSession: (refused: unknown) => Promise<unknown>;
}

interface Waiting {
  go: () => void;
  fail: (reason: unknown) => void;
}

const chosen = () => store.getState().auth.user;

/** Whether the app still acts for the line that this user had chosen, if there was one. */
const isChosen = (user: AppUser | null) =>
  !user || (phoneNumber(user) === phoneNumber(chosen()) && (!user.legacyRole || isSameLine(user, chosen())));

const isInDoubt = () => isLineInDoubt(store.getState().auth);

/** Calls that find the line for which the session is to act: they can't wait for it. */
const isOfIdentity = ({ baseURL, url }: InternalAxiosRequestConfig) =>
  baseURL === appConfig.identity_selector_url || url === 'userinfo/';

/** Waits for a choice that is under way. Gives whether the service then acts for the app's line. */
async function hasLine() {
  if (!SessionManager.correction() && isInDoubt()) store.dispatch(AuthActions.awaitLine());
  await SessionManager.correction();
  return !isInDoubt();
}

/**
 * On 401 refreshes the session once. Meanwhile the client's other requests wait, and those that were under way and are
 * refused join them. Then all are sent, in order, the one that began it last; a second 401 is its caller's failure.
 * Those that waited in vain fail as not sent, and so do those of a line that is no longer the chosen one: the token
 * decides for whom the back end acts.
 */
export function addAuthInterceptors(client: AxiosInstance, { header, value, refreshSession }: Session) {
  let waiting: Waiting[] | undefined;
  /** For whom a request was made; only of those that were sent. */
  const sentFor = new WeakMap<object, AppUser | null>();

  async function refresh(refused: unknown) {
    waiting = [];
    const release = await refreshSession(refused).then(
      () => (request: Waiting) => request.go(),
      (reason) => (request: Waiting) => request.fail(reason),
    );
    const [first, ...others] = waiting;
    waiting = undefined;
    for (const request of [...others, first]) release(request);
  }

  /** Waits for a running refresh, and until the service acts for the app's line; gives the request the token of now. */
  async function prepare(config: InternalAxiosRequestConfig, user: AppUser | null, refused?: { response?: object }) {
    const notSent = (cause?: unknown) =>
      new ApiError(config.url, { answer: refused?.response as never, cause, isSent: false });
    try {
      if (waiting) await new Promise<void>((go, fail) => waiting?.push({ go, fail }));
    } catch (reason) {
      throw notSent(reason);
    }
    if ((!isOfIdentity(config) && !(await hasLine())) || !isChosen(user)) throw notSent();
    const token = value();
    if (token) config.headers.set(header, token);
  }

  client.interceptors.request.use(async (config) => {
    config.signal ??= SessionManager.signal();
    const user = chosen();
    await prepare(config, user);
    sentFor.set(config, user);
    return config;
  });

  // The first of the answer's handlers: the others see a resent request once.
  client.interceptors.response.use(undefined, async (failure) => {
    const { config } = failure;
    const user = sentFor.get(config);
    const isRefused = user !== undefined && failure.status === 401;
    if (!isRefused || !SessionManager.REFRESH_TOKEN_SESSION) throw failure;
    const isRenewed = (config.headers.get(header) ?? undefined) !== value(); // while the call was under way
    if (!waiting && !isRenewed) refresh(failure);
    await prepare(config, user, failure);
    return axios.request(config);
  });
}
