// biome-ignore-all lint/suspicious/noExplicitAny: redux-saga types what a yield gives back as any
import { type SagaReturnType, call as start } from 'redux-saga/effects';
import { CallFailure } from '../../Services/answer';
import { pause } from './pause';

type Read = () => any;
type Told<F extends Read> = Generator<any, Awaited<SagaReturnType<F>>, any>;

const FIRST_REST = 2000;
const LONGEST_REST = 30_000;

/** Also a session that can't be renewed is an answer: nobody asks for new tokens for hours. */
function isAnswered(error: unknown) {
  if (!(error instanceof CallFailure)) return true;
  const { isSent, cause, status } = error;
  return isSent ? status !== undefined : (cause as CallFailure | undefined)?.status !== undefined;
}

/**
 * A change whose answer is lost leaves nobody knowing how things stand, and in a dead spot the reading that follows is
 * lost too. What was there before counts no more: it is read until somebody answers, if only to refuse. Meanwhile
 * `whileUnknown` says so on the screen.
 */
export function* untilAnswered<F extends Read>(read: F, whileUnknown?: (failure: CallFailure) => any): Told<F> {
  for (let rest = FIRST_REST; ; rest = Math.min(1.1 * rest, LONGEST_REST)) {
    try {
      return yield start(read as Read);
    } catch (error) {
      if (isAnswered(error)) throw error;
      if (rest === FIRST_REST) yield whileUnknown?.(error as CallFailure);
    }
    yield start(pause, rest);
  }
}
