import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import type { CallFailure } from '../Services/answer';
import { failureOf } from '../Services/request';
import { call } from './effects';

/** A worker that asks, and stores the answer or the failure. */
export const asks = <A, T>(
  ask: (action: A) => Promise<T>,
  given: (answer: T) => Action,
  failed: (failure: CallFailure) => Action,
) =>
  function* (action: A) {
    try {
      yield put(given(yield* call(ask, action)));
    } catch (error) {
      yield put(failed(failureOf(error)));
    }
  };
