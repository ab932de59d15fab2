import type { Action } from 'redux';
import type { CallFailure } from '../Services/answer';
import { asks } from './asks';
import { latest } from './effects';
import { forOneLine } from './forOneLine';

/** Loads for the chosen line, the latest time it is asked for. */
export const loads = <A extends Action<string>, T>(
  creator: ((...args: never[]) => A) & { type: A['type'] },
  ask: (action: A) => Promise<T>,
  given: (answer: T) => Action,
  failed: (failure: CallFailure) => Action,
) => latest(creator, forOneLine(asks(ask, given, failed)));
