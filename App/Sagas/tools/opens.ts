import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import type { RouteName } from '../../Navigation/routeNames';
import type { CallFailure } from '../../Services/answer';
import { failureOf } from '../../Services/request';
import { banner } from './banner';
import { call } from './effects';
import { fromHere } from './here';

/**
 * A worker that loads what a screen shows and then opens it, unless the customer has gone elsewhere. A failure is told on
 * the screens that lead there.
 */
export const opens = <A, T>(
  screen: RouteName,
  from: readonly RouteName[],
  ask: (action: A) => Promise<T> | Generator<unknown, T>,
  given: (answer: T) => Action,
  failed: (failure: CallFailure) => Action,
) =>
  function* (action: A) {
    const isHere = fromHere();
    try {
      yield put(given(yield* call(ask as (action: A) => Promise<T>, action)));
      if (isHere()) yield* call(rootNavigationService.navigate, screen);
    } catch (error) {
      yield put(failed(failureOf(error)));
      yield banner('danger', 'alert_error_message', ...from);
    }
  };
