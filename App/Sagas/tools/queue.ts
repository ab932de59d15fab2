import { delay, race } from 'redux-saga/effects';
import { call } from './effects';

/** Maximum time to wait for the previous change. */
const TIMEOUT_MS = 10_000;

type Send = <T>(request: () => Promise<T>) => Generator<unknown, T>;

/**
 * Returns `run`, which runs changes one after another. Each waits until the previous one has ended. If that one is
 * cancelled, it still waits for the response to its last request. Otherwise, the back end might carry out the requests of
 * both in another order, and keep the old data.
 *
 * `waitForAll` waits for all changes, including slow ones that the next has overtaken.
 */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve();
  let all = last;
  function* run<T>(change: (send: Send) => Generator<unknown, T>): Generator<unknown, T> {
    const previous = last;
    let response = previous;
    let end = () => {};
    const current = new Promise<void>((resolve) => {
      end = resolve;
    });
    last = current;
    all = all.then(() => current);
    try {
      yield race([previous, delay(TIMEOUT_MS)]);
      return yield* change((request) => {
        const sent = request();
        response = sent;
        return call(() => sent);
      });
    } finally {
      response.then(end, end);
    }
  }
  return { run, waitForAll: () => call(() => all) };
}
