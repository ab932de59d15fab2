import { getAge } from '../../Platform/getAge';
import { isLineUnknown } from '../../Store/auth';
import { store } from '../../Store/store';
import type { ApiError } from './apiResponse';
import { SessionManager } from './sessionManager';

const MAX_AGE_MS = 30_000;

interface PrefetchedRequest<T, Params> {
  params: Params;
  startedAt: number;
  signal: AbortSignal;
  /** Changes with every selection of a line. */
  selectedEntity: object;
  response: Promise<T>;
  /** Absent until the response has arrived. */
  result?: { response: T };
}

/**
 * Adds `prefetch` to a request, which sends it before its response is needed. The next call with the same parameters gets
 * that response. If it has already arrived, it is returned without a promise, so that everything renders at once.
 */
export function prefetchable<T, Params = void>(
  sendRequest: (params: Params) => Promise<T>,
  isSame: (previous: Params, current: Params) => boolean = () => true,
) {
  let prefetched: PrefetchedRequest<T, Params> | undefined;

  function takeOrRequest(params: Params): T | Promise<T> {
    const previous = prefetched;
    prefetched = undefined;
    const isReusable =
      previous &&
      getAge(previous.startedAt) < MAX_AGE_MS &&
      previous.signal === SessionManager.getSignal() &&
      previous.selectedEntity === store.getState().auth.selectedEntity &&
      !isLineUnknown(store.getState().auth) &&
      isSame(previous.params, params);
    if (!isReusable) return sendRequest(params);
    if (previous.result) return previous.result.response;
    return previous.response.catch((error: ApiError) => {
      if (error.status === 401) throw error; // the session was already renewed for this request
      return sendRequest(params);
    });
  }

  function prefetch(params: Params) {
    const request: PrefetchedRequest<T, Params> = {
      params,
      startedAt: Date.now(),
      signal: SessionManager.getSignal(),
      selectedEntity: store.getState().auth.selectedEntity,
      response: sendRequest(params),
    };
    prefetched = request;
    request.response.then(
      (response) => {
        request.result = { response };
      },
      () => undefined, // the caller that uses the response handles the error
    );
  }

  return Object.assign(takeOrRequest, { prefetch });
}
