import { put } from 'redux-saga/effects';
import { assistanceTexts as texts } from '../Localisation/assistanceTexts';
import { showAlert } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { requireServiceApi } from '../Services/requireService';
import { DraftActions } from '../Store/drafts';
import { RequireServiceActions, repairKey } from '../Store/requireService';
import type { ActionOf } from '../Store/tools/slice';
import { showOutcome, watchChange } from './tools/changes';
import { waitForScreen } from './tools/currentScreen';
import { call, watchLatest } from './tools/effects';
import { createRequestSaga } from './tools/requestSaga';
import { runPayment } from './tools/runPayment';

const SCREEN = 'RequireServiceScreen';

function* requireServiceAttemptSaga({ data }: ActionOf<typeof RequireServiceActions.requireServiceAttempt>) {
  const { state, error, response } = yield* runPayment({
    paymentKey: repairKey(data.imei),
    content: data,
    send: () => requireServiceApi.requireService(data),
  });
  if (state !== 'done') {
    const outcome = RequireServiceActions.requireServiceError(error);
    if (state === 'refused') yield* showOutcome(outcome, error, SCREEN);
    // Without a banner, because the form has a `PaymentStatusNote`.
    else yield* showOutcome(outcome, texts.lastRequest.unanswered);
    return;
  }
  const isFormOpen = yield* showOutcome(RequireServiceActions.requireServiceSuccess(response));
  yield put(DraftActions.dropDraft('repair', data));
  // If the form has been opened again, the user may be entering another phone.
  yield* isFormOpen ? waitForScreen(SCREEN, 'DashboardScreen') : waitForScreen('DashboardScreen');
  yield* call(rootNavigationService.navigate, 'PrimeSuccessScreen', { successMessage: 'serviceRequire' });
}

export function watchRequireServiceActions() {
  const { getManufacturers, getModels } = requireServiceApi;
  const showIncompleteData = () => showAlert('danger', 'alert_all_data_not_loaded', SCREEN);
  watchChange(RequireServiceActions.requireServiceAttempt, requireServiceAttemptSaga, ({ data }) => data.model);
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
