import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { requireServiceApi } from '../Services/requireService';
import { DraftActions } from '../Store/drafts';
import { RequireServiceActions as on, repairOf } from '../Store/requireService';
import type { ActionOf } from '../Store/slice';
import { asks } from './tools/asks';
import { banner } from './tools/banner';
import { call, latest } from './tools/effects';
import { untilOn } from './tools/here';
import { pays } from './tools/payments';

function* requireServiceAttemptSaga({ data }: ActionOf<typeof on.requireServiceAttempt>) {
  const { state, fault, answer } = yield* pays({
    what: repairOf(data.imei),
    send: () => requireServiceApi.requireService(data),
  });
  if (state !== 'done') {
    yield put(on.requireServiceError(fault));
    if (state === 'refused') yield banner('danger', 'alert_error_message', 'RequireServiceScreen');
    return;
  }
  yield put(on.requireServiceSuccess(answer));
  yield put(DraftActions.dropDraft('repair', data));
  yield* untilOn('RequireServiceScreen', 'DashboardScreen');
  yield* call(rootNavigationService.navigate, 'PrimeSuccessScreen', { successMessage: 'serviceRequire' });
}

export function* watchRequireServiceActions() {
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
