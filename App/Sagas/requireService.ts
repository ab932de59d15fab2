import { put } from 'redux-saga/effects';
import { showAlert } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { requireServiceApi } from '../Services/requireService';
import { DraftActions } from '../Store/drafts';
import { RequireServiceActions, repairKey } from '../Store/requireService';
import type { ActionOf } from '../Store/tools/slice';
import { waitForScreen } from './tools/currentScreen';
import { call, watchLatest } from './tools/effects';
import { runPayment } from './tools/payments';
import { createRequestSaga } from './tools/requestSaga';

function* requireServiceAttemptSaga({ data }: ActionOf<typeof RequireServiceActions.requireServiceAttempt>) {
  const { state, error, response } = yield* runPayment({
    paymentKey: repairKey(data.imei),
    content: data,
    send: () => requireServiceApi.requireService(data),
  });
  if (state !== 'done') {
    yield put(RequireServiceActions.requireServiceError(error));
    if (state === 'refused') showAlert('danger', 'alert_error_message', 'RequireServiceScreen');
    return;
  }
  yield put(RequireServiceActions.requireServiceSuccess(response));
  yield put(DraftActions.dropDraft('repair', data));
  yield* waitForScreen('RequireServiceScreen', 'DashboardScreen');
  yield* call(rootNavigationService.navigate, 'PrimeSuccessScreen', { successMessage: 'serviceRequire' });
}

export function watchRequireServiceActions() {
  const { getManufacturers, getModels } = requireServiceApi;
  const showIncompleteData = () => showAlert('danger', 'alert_all_data_not_loaded', 'RequireServiceScreen');
  watchLatest(RequireServiceActions.requireServiceAttempt, requireServiceAttemptSaga);
  watchLatest(
    RequireServiceActions.getManufacturersAttempt,
    createRequestSaga(
      getManufacturers,
      RequireServiceActions.getManufacturersSuccess,
      RequireServiceActions.getManufacturersError,
      showIncompleteData,
    ),
  );
  watchLatest(
    RequireServiceActions.getModelsAttempt,
    createRequestSaga(
      ({ manufacturer }) => getModels(manufacturer),
      RequireServiceActions.getModelsSuccess,
      RequireServiceActions.getModelsError,
      showIncompleteData,
    ),
  );
}
