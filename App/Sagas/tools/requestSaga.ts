import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import type { ApiError } from '../../Services/http/apiResponse';
import { toApiError } from '../../Services/http/request';
import type { RootState } from '../../Store/reducers';
import { call, select } from './effects';
import { retryUntilResponse } from './retryUntilResponse';

type SendRequest<A, T> = (action: A, state: RootState) => Promise<T> | Generator<unknown, T>;
type ErrorHandler = (error: ApiError) => Generator;

/** Creates a worker that sends a request and stores the response or the error. `showError` is called after an error. */
export const createRequestSaga = <A, T>(
  request: SendRequest<A, T>,
  onSuccess: (response: T) => Action,
  onError: (error: ApiError) => Action,
  showError?: () => void,
  run: (sendRequest: () => Promise<T>, handleError: ErrorHandler) => Generator<unknown, T> = call,
) =>
  function* (action: A) {
    const state = yield* select((state) => state);
    const handleError: ErrorHandler = function* (error) {
      yield put(onError(error));
      showError?.();
    };
    try {
      yield put(onSuccess(yield* run(() => request(action, state) as Promise<T>, handleError)));
    } catch (error) {
      yield* handleError(toApiError(error));
    }
  };

/** Like `createRequestSaga`, but retries until there is a response. `onError` must clear the old, unreliable state. */
export const createRetryingRequestSaga = <A, T>(
  ...[request, onSuccess, onError, showError]: Parameters<typeof createRequestSaga<A, T>>
) => createRequestSaga(request, onSuccess, onError, showError, retryUntilResponse);
