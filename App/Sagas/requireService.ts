import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { failureOf } from '../Services/request';
import { requireServiceApi } from '../Services/requireService';
import { DraftActions } from '../Store/drafts';
import { RequireServiceActions } from '../Store/requireService';
import type { ActionOf } from '../Store/slice';
import { asks } from './tools/asks';
import { banner } from './tools/banner';
import { call, latest } from './tools/effects';
import { untilOn } from './tools/here';

function* requireServiceAttemptSaga({ data }: ActionOf<typeof RequireServiceActions.requireServiceAttempt>) {
  try {
    yield put(RequireServiceActions.requireServiceSuccess(yield* call(requireServiceApi.requireService, data)));
    yield put(DraftActions.dropDraft('repair', data));
    yield* untilOn('RequireServiceScreen', 'DashboardScreen');
    yield* call(rootNavigationService.navigate, 'PrimeSuccessScreen', { successMessage: 'serviceRequire' });
  } catch (error) {
    yield put(RequireServiceActions.requireServiceError(failureOf(error)));
    yield banner('danger', 'alert_error_message', 'RequireServiceScreen');
  }
}

export function* watchRequireServiceActions() {
  const on = RequireServiceActions;
  const { getManufacturers, getModels } = requireServiceApi;
  const incomplete = banner('danger', 'alert_all_data_not_loaded', 'RequireServiceScreen');
  yield latest(on.requireServiceAttempt, requireServiceAttemptSaga);
  yield latest(
    on.getManufacturersAttempt,
    asks(getManufacturers, on.getManufacturersSuccess, on.getManufacturersError, incomplete),
  );
  yield latest(
    on.getModelsAttempt,
    asks(({ manufacturer }) => getModels(manufacturer), on.getModelsSuccess, on.getModelsError, incomplete),
  );
}
