// biome-ignore-all lint/suspicious/noExplicitAny: redux-saga types the result of a yield as any
import { call, delay, race, type SagaReturnType, take } from 'redux-saga/effects';
import { ApiError } from '../../Services/http/apiResponse';
import { AppActions } from '../../Store/app';
import { isLineUnknown } from '../../Store/auth';
import { select } from './effects';
import { varyDelay } from './varyDelay';

type AnyRequest = () => any;
type RetryingSaga<F extends AnyRequest> = Generator<any, Awaited<SagaReturnType<F>>, any>;

/**
 * Matches the action that reports a restored connection. Also retry after a delay, because the phone doesn't notice
 * every gap in the signal.
 */
export const isReconnected = (action: { type: string; isConnected?: boolean }) =>
  action.type === AppActions.changeNetworkStatus.type && action.isConnected === true;

const INITIAL_DELAY_MS = 2000;
const MAX_DELAY_MS = 60_000;

/** A session that can't be renewed counts as a response, so that the app doesn't try to renew it for hours. */
function hasResponse(error: unknown) {
  if (!(error instanceof ApiError)) return true;
  const { isSent, cause, status } = error;
  return isSent ? status !== undefined : (cause as ApiError | undefined)?.status !== undefined;
}

/**
 * Repeats a request until there is a response, even if it is an error. Use it to reload data after a change: without a
 * signal, it is unknown whether the change was made. `onNoResponse` is called after the first attempt, so that the
 * screen can stop showing the old data.
 */
export function* retryUntilResponse<F extends AnyRequest>(
  request: F,
  onNoResponse?: (error: ApiError) => any,
): RetryingSaga<F> {
  for (let delayMs = INITIAL_DELAY_MS; ; delayMs = Math.min(1.1 * delayMs, MAX_DELAY_MS)) {
    try {
      return yield call(request as AnyRequest);
    } catch (error) {
      if (hasResponse(error)) throw error;
      if (delayMs === INITIAL_DELAY_MS) yield onNoResponse?.(error as ApiError);
    }
    yield race([delay(varyDelay(delayMs)), take(isReconnected)]);
    // A request would select the previous line again, while the user may be choosing another one.
    while (yield* select(({ auth }) => isLineUnknown(auth))) yield take('*');
  }
}
