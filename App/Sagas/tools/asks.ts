import type { Action } from 'redux';
import { type PutEffect, put } from 'redux-saga/effects';
import type { CallFailure } from '../../Services/answer';
import { failureOf } from '../../Services/request';
import type { RootState } from '../../Store/reducers';
import { call, select } from './effects';

/** A worker that asks, and stores the answer or the failure; the customer is told of this one where there is a banner. */
export const asks = <A, T>(
  ask: (action: A, state: RootState) => Promise<T> | Generator<unknown, T>,
  given: (answer: T) => Action,
  failed: (failure: CallFailure) => Action,
  telling?: PutEffect,
) =>
  function* (action: A) {
    const state = yield* select((all) => all);
    try {
      yield put(given(yield* call(ask as (action: A, state: RootState) => Promise<T>, action, state)));
    } catch (error) {
      yield put(failed(failureOf(error)));
      if (telling) yield telling;
    }
  };
