import axios, { type AxiosInstance, type InternalAxiosRequestConfig } from 'axios';
import { appConfig } from '../Config/appConfig';
import { type AppUser, getPhoneNumber, isSameLine } from '../Customer/appUser';
import { store } from '../Store/store';
import { ApiError } from './apiResponse';
import { waitForLine } from './lineGate';
import { SessionManager } from './sessionManager';

interface AuthOptions {
  /** Name of the header that carries the token. */
  header: string;
  /** Returns the header with the current token, if there is one. */
  getHeaderValue: () => string | undefined;
  /** Refreshes the session after this 401 error. */
  onUnauthorized: (unauthorizedError: unknown) => Promise<unknown>;
}

interface WaitingRequest {
  resume: () => void;
  reject: (reason: unknown) => void;
}

const getCurrentUser = () => store.getState().auth.user;

/** Whether the app still shows the line of this earlier user state. */
const isForCurrentLine = (user: AppUser | null) =>
  !user ||
  (getPhoneNumber(user) === getPhoneNumber(getCurrentUser()) &&
    (!user.legacyRole || isSameLine(user, getCurrentUser())));

/** Requests that help to find out which line the service acts for, so they can't wait for that. */
const isIdentityRequest = ({ baseURL, url }: InternalAxiosRequestConfig) =>
  baseURL === appConfig.identity_selector_url || url === 'userinfo/';

/**
 * Adds the token to a client's requests, and refreshes the session after a 401. The client's other requests wait for the
 * refresh. Then they are sent in order, and the one that caused the refresh is sent last. After a second 401 it fails.
 *
 * Requests also wait while it is unknown which line the service acts for (`Sagas/sessionLine.ts`). They fail as not sent
 * if the refresh fails, if the line stays unknown, or if the user has switched to another line in the meantime.
 */
export function addAuthInterceptors(client: AxiosInstance, { header, getHeaderValue, onUnauthorized }: AuthOptions) {
  let waitingRequests: WaitingRequest[] | undefined;
  /** The user at the time of each request that was sent. */
  const userByRequest = new WeakMap<object, AppUser | null>();

  async function refresh(unauthorizedError: unknown) {
    waitingRequests = [];
    const settleRequest = await onUnauthorized(unauthorizedError).then(
      () => (request: WaitingRequest) => request.resume(),
      (reason) => (request: WaitingRequest) => request.reject(reason),
    );
    const [first, ...otherRequests] = waitingRequests;
    waitingRequests = undefined;
    for (const request of [...otherRequests, first]) settleRequest(request);
  }

  /** Holds a request until it may be sent, and adds the current token. */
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

  // Added before all other response interceptors, so that they run only once for a request that is sent again.
  client.interceptors.response.use(undefined, async (error) => {
    const { config } = error;
    const user = userByRequest.get(config);
    const isUnauthorized = user !== undefined && error.status === 401;
    if (!isUnauthorized || !SessionManager.REFRESH_TOKEN_SESSION) throw error;
    // Whether the token was renewed after this request had been sent.
    const hasNewToken = (config.headers.get(header) ?? undefined) !== getHeaderValue();
    if (!waitingRequests && !hasNewToken) refresh(error);
    await prepare(config, user, error);
    return axios.request(config);
  });
}
