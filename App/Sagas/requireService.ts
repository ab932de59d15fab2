import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { CallFailure } from '../Services/answer';
import { failureOf } from '../Services/request';
import { requireServiceApi } from '../Services/requireService';
import { RequireServiceActions } from '../Store/requireService';
import type { ActionOf } from '../Store/slice';
import { banner } from './banner';
import { call, latest } from './effects';
import { forOneSession } from './forOneLine';
import { untilOn } from './here';

function* requireServiceAttemptSaga({ data }: ActionOf<typeof RequireServiceActions.requireServiceAttempt>) {
  try {
    yield put(RequireServiceActions.requireServiceSuccess(yield* call(requireServiceApi.requireService, data)));
    yield* untilOn('RequireServiceScreen', 'DashboardScreen');
    yield* call(rootNavigationService.navigate, 'PrimeSuccessScreen', { successMessage: 'serviceRequire' });
  } catch (error) {
    yield put(RequireServiceActions.requireServiceError(failureOf(error)));
    yield banner('danger', 'alert_error_message', 'RequireServiceScreen');
  }
}

/** A worker that loads what the form offers. */
const offers = <A>(ask: (action: A) => Promise<string[]>, { given, failed }: Answers) =>
  function* (action: A) {
    try {
      yield put(given(yield* call(ask, action)));
    } catch (error) {
      yield put(failed(failureOf(error)));
      yield banner('danger', 'alert_all_data_not_loaded', 'RequireServiceScreen');
    }
  };
interface Answers {
  given: (names: string[]) => Action;
  failed: (failure: CallFailure) => Action;
}

export function* watchRequireServiceActions() {
  const { getManufacturersSuccess, getManufacturersError, getModelsSuccess, getModelsError } = RequireServiceActions;
  yield latest(RequireServiceActions.requireServiceAttempt, forOneSession(requireServiceAttemptSaga));
  yield latest(
    RequireServiceActions.getManufacturersAttempt,
    offers(requireServiceApi.getManufacturers, { given: getManufacturersSuccess, failed: getManufacturersError }),
  );
  yield latest(
    RequireServiceActions.getModelsAttempt,
    offers(
      ({ manufacturer }: ActionOf<typeof RequireServiceActions.getModelsAttempt>) =>
        requireServiceApi.getModels(manufacturer),
      {
        given: getModelsSuccess,
        failed: getModelsError,
      },
    ),
  );
}
