import axios, { type AxiosInstance, type InternalAxiosRequestConfig } from 'axios';
import { appConfig } from '../Config/appConfig';
import { type AppUser, isSameLine, phoneNumber } from '../Customer/appUser';
import { AuthActions, isLineInDoubt } from '../Store/auth';
import { store } from '../Store/store';
import { ApiError } from './apiResponse';
import { SessionManager } from './sessionManager';

interface AuthOptions {
  /** The header that carries the token, and its value as it is now; absent while there is no token. */
  header: string;
  getHeaderValue: () => string | undefined;
  /** Is given the failure, with status 401, that asked for it. */
  refreshSession: (unauthorizedError: unknown) => Promise<unknown>;
}

interface WaitingRequest {
  resume: () => void;
  reject: (reason: unknown) => void;
}

const getCurrentUser = () => store.getState().auth.user;

/** Whether the app still acts for the line that this user had chosen, if there was one. */
const isForCurrentLine = (user: AppUser | null) =>
  !user ||
  (phoneNumber(user) === phoneNumber(getCurrentUser()) && (!user.legacyRole || isSameLine(user, getCurrentUser())));

const isInDoubt = () => isLineInDoubt(store.getState().auth);

/** Calls that find the line for which the session is to act: they can't wait for it. */
const isIdentityRequest = ({ baseURL, url }: InternalAxiosRequestConfig) =>
  baseURL === appConfig.identity_selector_url || url === 'userinfo/';

/** Waits for a choice that is under way. Gives whether the service then acts for the app's line. */
async function waitForLine() {
  if (!SessionManager.getPendingLineChoice() && isInDoubt()) store.dispatch(AuthActions.awaitLine());
  await SessionManager.getPendingLineChoice();
  return !isInDoubt();
}

/**
 * On 401 refreshes the session once. Meanwhile the client's other requests wait, and those that were under way and are
 * refused join them. Then all are sent, in order, the one that began it last; a second 401 is its caller's failure.
 * Those that waited in vain fail as not sent, and so do those of a line that is no longer the chosen one: the token
 * decides for whom the back end acts.
 */
export function addAuthInterceptors(client: AxiosInstance, { header, getHeaderValue, refreshSession }: AuthOptions) {
  let waitingRequests: WaitingRequest[] | undefined;
  /** For whom a request was made; only of those that were sent. */
  const userByRequest = new WeakMap<object, AppUser | null>();

  async function refresh(unauthorizedError: unknown) {
    waitingRequests = [];
    const release = await refreshSession(unauthorizedError).then(
      () => (request: WaitingRequest) => request.resume(),
      (reason) => (request: WaitingRequest) => request.reject(reason),
    );
    const [first, ...others] = waitingRequests;
    waitingRequests = undefined;
    for (const request of [...others, first]) release(request);
  }

  /** Waits for a running refresh, and until the service acts for the app's line; gives the request the token of now. */
  async function prepare(
    config: InternalAxiosRequestConfig,
    user: AppUser | null,
    unauthorizedError?: { response?: object },
  ) {
    const createNotSentError = (cause?: unknown) =>
      new ApiError(config.url, { response: unauthorizedError?.response as never, cause, isSent: false });
    try {
      if (waitingRequests) await new Promise<void>((resume, reject) => waitingRequests?.push({ resume, reject }));
    } catch (reason) {
      throw createNotSentError(reason);
    }
    if ((!isIdentityRequest(config) && !(await waitForLine())) || !isForCurrentLine(user)) throw createNotSentError();
    const token = getHeaderValue();
    if (token) config.headers.set(header, token);
  }

  client.interceptors.request.use(async (config) => {
    config.signal ??= SessionManager.getSignal();
    const user = getCurrentUser();
    await prepare(config, user);
    userByRequest.set(config, user);
    return config;
  });

  // The first of the answer's handlers: the others see a resent request once.
  client.interceptors.response.use(undefined, async (error) => {
    const { config } = error;
    const user = userByRequest.get(config);
    const isUnauthorized = user !== undefined && error.status === 401;
    if (!isUnauthorized || !SessionManager.REFRESH_TOKEN_SESSION) throw error;
    const hasNewToken = (config.headers.get(header) ?? undefined) !== getHeaderValue(); // while the call was under way
    if (!waitingRequests && !hasNewToken) refresh(error);
    await prepare(config, user, error);
    return axios.request(config);
  });
}
