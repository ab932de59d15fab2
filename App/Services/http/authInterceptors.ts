import { appConfig } from '../../Config/appConfig';
import { type AppUser, getPhoneNumber, isSameLine } from '../../Customer/appUser';
import { getAge } from '../../Platform/getAge';
import { store } from '../../Store/store';
import { ApiError } from './apiResponse';
import type { HttpClient, HttpError, HttpRequest, HttpResponse } from './createClient';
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

/**
 * A minute after the tap, the app shows that the outcome of a payment is unknown, and the user may pay again. So a request
 * that changes something isn't sent any later, for example when the user returns to the app after some hours.
 */
const MAX_WAIT_MS = 60_000;

interface Caller {
  /** The user and the time when the request was made. */
  user: AppUser | null;
  time: number;
}

const isTooLate = ({ method = 'get' }: HttpRequest, { time }: Caller) => method !== 'get' && getAge(time) > MAX_WAIT_MS;

/** Whether the app still shows the line of this earlier user state. */
const isForCurrentLine = (user: AppUser | null) =>
  !user ||
  (getPhoneNumber(user) === getPhoneNumber(getCurrentUser()) &&
    (!user.legacyRole || isSameLine(user, getCurrentUser())));

/** Requests that help to find out which line the service acts for, so they can't wait for that. */
const isIdentityRequest = ({ baseURL, url }: HttpRequest) =>
  baseURL === appConfig.identity_selector_url || url === 'userinfo/';

/**
 * Adds the token to a client's requests, and refreshes the session after a 401. The client's other requests wait for the
 * refresh. Then they are sent in order, and the one that caused the refresh is sent last. After a second 401 it fails.
 *
 * Requests also wait while it is unknown which line the service acts for (`Sagas/sessionLine.ts`). They fail as not sent
 * if the refresh fails, if the line stays unknown, if they wait too long, or if the user has switched to another line.
 */
export function addAuthInterceptors(client: HttpClient, { header, getHeaderValue, onUnauthorized }: AuthOptions) {
  const { request: send } = client;
  let waitingRequests: WaitingRequest[] | undefined;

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

  /** Holds a request until it may be sent, and returns it with the current token. */
  async function prepare(request: HttpRequest, caller: Caller, unauthorizedResponse?: HttpResponse) {
    const createNotSentError = (cause?: unknown) =>
      new ApiError(request.url, { response: unauthorizedResponse, cause, isSent: false });
    try {
      if (waitingRequests) await new Promise<void>((resume, reject) => waitingRequests?.push({ resume, reject }));
    } catch (reason) {
      throw createNotSentError(reason);
    }
    const hasLine = isIdentityRequest(request) || (await waitForLine());
    if (!hasLine || !isForCurrentLine(caller.user) || isTooLate(request, caller)) throw createNotSentError();
    const token = getHeaderValue();
    return token ? { ...request, headers: { ...request.headers, [header]: token } } : request;
  }

  client.request = async (call) => {
    const caller = { user: getCurrentUser(), time: Date.now() };
    const request = await prepare({ ...call, signal: call.signal ?? SessionManager.getSignal() }, caller);
    try {
      return await send(request);
    } catch (error) {
      const { response } = error as HttpError;
      if (response?.status !== 401 || !SessionManager.REFRESH_TOKEN_SESSION) throw error;
      // Whether the token was renewed after this request had been sent.
      const hasNewToken = request.headers?.[header] !== getHeaderValue();
      if (!waitingRequests && !hasNewToken) refresh(error);
      return send(await prepare(request, caller, response));
    }
  };
}
