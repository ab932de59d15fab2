import type { Action } from 'redux';
import { type PutEffect, put } from 'redux-saga/effects';
import type { CallFailure } from '../../Services/answer';
import { failureOf } from '../../Services/request';
import type { RootState } from '../../Store/reducers';
import { call, select } from './effects';
import { untilAnswered } from './untilAnswered';

type Ask<A, T> = (action: A, state: RootState) => Promise<T> | Generator<unknown, T>;
type Tell = (failure: CallFailure) => Generator;

/** A worker that asks, and stores the answer or the failure; the customer is told of this one where there is a banner. */
export const asks = <A, T>(
  ask: Ask<A, T>,
  given: (answer: T) => Action,
  failed: (failure: CallFailure) => Action,
  telling?: PutEffect,
  seek: (read: () => Promise<T>, tell: Tell) => Generator<unknown, T> = call,
) =>
  function* (action: A) {
    const state = yield* select((all) => all);
    const tell: Tell = function* (failure) {
      yield put(failed(failure));
      if (telling) yield telling;
    };
    try {
      yield put(given(yield* seek(() => ask(action, state) as Promise<T>, tell)));
    } catch (error) {
      yield* tell(failureOf(error));
    }
  };

/** As `asks`, but until somebody answers. `failed` must clear the former state, which may be wrong by then. */
export const reads = <A, T>(...[ask, given, failed, telling]: Parameters<typeof asks<A, T>>) =>
  asks(ask, given, failed, telling, untilAnswered);
