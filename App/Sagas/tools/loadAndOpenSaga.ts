import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { showAlert } from '../../Navigation/alerts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import type { AlertRoute } from '../../Navigation/routeNames';
import type { StandaloneRoute } from '../../Navigation/routeParams';
import type { ApiError } from '../../Services/http/apiResponse';
import { toApiError } from '../../Services/http/request';
import { rememberScreen } from './currentScreen';
import { call } from './effects';

/**
 * Creates a worker that loads data and then opens `screen`. `alertScreens` show errors. If the user has moved on, the data
 * isn't stored, because they may have opened the same screen for something else. `onError` is then called without an
 * error.
 */
export const createLoadAndOpenSaga = <A, T>(
  screen: StandaloneRoute,
  alertScreens: readonly AlertRoute[],
  request: (action: A) => Promise<T> | Generator<unknown, T>,
  onSuccess: (response: T) => Action,
  onError: (error: ApiError | null) => Action,
) =>
  function* (action: A) {
    const isStillOnScreen = rememberScreen();
    try {
      const response = yield* call(request as (action: A) => Promise<T>, action);
      if (!isStillOnScreen()) {
        yield put(onError(null));
        return;
      }
      yield put(onSuccess(response));
      yield* call(rootNavigationService.navigate, screen);
    } catch (error) {
      yield put(onError(toApiError(error)));
      showAlert('danger', 'alert_error_message', ...alertScreens);
    }
  };
