// biome-ignore-all lint/suspicious/noExplicitAny: redux-saga types what a yield gives back as any
import { call, delay, race, type SagaReturnType, take } from 'redux-saga/effects';
import { ApiError } from '../../Services/apiResponse';
import { AppActions } from '../../Store/app';
import { isLineUnknown } from '../../Store/auth';
import { select } from './effects';

type AnyRequest = () => any;
type RetryingSaga<F extends AnyRequest> = Generator<any, Awaited<SagaReturnType<F>>, any>;

/** The phone has a network again. Most dead spots it doesn't even notice. */
export const isReconnected = (action: { type: string; isConnected?: boolean }) =>
  action.type === AppActions.changeNetworkStatus.type && action.isConnected === true;

const INITIAL_DELAY_MS = 2000;
const MAX_DELAY_MS = 30_000;

/** Also a session that can't be renewed is an answer: nobody asks for new tokens for hours. */
function hasResponse(error: unknown) {
  if (!(error instanceof ApiError)) return true;
  const { isSent, cause, status } = error;
  return isSent ? status !== undefined : (cause as ApiError | undefined)?.status !== undefined;
}

/**
 * A change whose answer is lost leaves nobody knowing how things stand, and in a dead spot the reading that follows is
 * lost too. What was there before counts no more: it is read until somebody answers, if only to refuse. Meanwhile
 * `onNoResponse` says so on the screen.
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
    yield race([delay(delayMs), take(isReconnected)]);
    // A request would have the previous line selected again, while the user may be choosing another in the selector.
    while (yield* select(({ auth }) => isLineUnknown(auth))) yield take('*');
  }
}
