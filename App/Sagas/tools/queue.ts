import { delay, race } from 'redux-saga/effects';
import { call } from './effects';

/** Maximum time to wait for the previous request. */
const TIMEOUT_MS = 10_000;

/**
 * Returns a `call` for requests that replace each other. Each waits for the response to the previous one, even if the
 * worker that sent it was cancelled. Otherwise, the back end might carry them out in another order and keep the old data.
 */
export function createQueue() {
  let previous: Promise<unknown> = Promise.resolve();
  return function* <T>(send: () => Promise<T>) {
    yield race([previous, delay(TIMEOUT_MS)]);
    const response = send();
    previous = response.catch(() => {});
    return yield* call(() => response);
  };
}
