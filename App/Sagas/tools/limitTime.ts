import { delay, race } from 'redux-saga/effects';
import { ApiError } from '../../Services/http/apiResponse';
import { call } from './effects';

/** Cancels the attempt after `timeoutMs`, and fails. A request's own timeout doesn't include waiting for the session. */
export function* limitTime<T>(attempt: () => Generator<unknown, T>, timeoutMs: number): Generator<unknown, T> {
  // biome-ignore lint/suspicious/noExplicitAny: redux-saga types the result of a yield as any
  const { result, isLate }: any = yield race({ result: call(attempt), isLate: delay(timeoutMs) });
  if (isLate) throw new ApiError();
  return result;
}
