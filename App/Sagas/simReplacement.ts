import { put } from 'redux-saga/effects';
import { showAlert } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { toApiError } from '../Services/http/request';
import { simReplacementApi } from '../Services/simReplacement';
import { SimReplacementActions, simReplacementKey } from '../Store/simReplacement';
import type { ActionOf } from '../Store/tools/slice';
import { waitForScreen } from './tools/currentScreen';
import { call, select, watchLatest } from './tools/effects';
import { runPayment } from './tools/payments';
import { createRetryingRequestSaga } from './tools/requestSaga';

const showSimError = () => showAlert('danger', 'alert_error_message', 'SimReplacementScreen');

/** Checks the new SIM card and activates it at once. This requires the data of the current card. */
function* getSimSerialInfo({ serial }: ActionOf<typeof SimReplacementActions.getSimSerialInfoAttempt>) {
  const isKnown = yield* select(({ simReplacement }) => simReplacement.simInfo !== null);
  try {
    const currentCard = isKnown ? undefined : yield* call(simReplacementApi.getSimInfo);
    const blankCard = yield* call(simReplacementApi.getSimSerialInfo, serial);
    if (currentCard) yield put(SimReplacementActions.getSimInfoSuccess(currentCard));
    yield put(SimReplacementActions.getSimSerialInfoSuccess(blankCard));
    yield put(SimReplacementActions.changeSimSerialAttempt());
  } catch (error) {
    yield put(SimReplacementActions.getSimSerialInfoError(toApiError(error)));
    showSimError();
  }
}

function* completeSimReplacement(response?: unknown) {
  yield put(SimReplacementActions.changeSimSerialSuccess(response));
  yield* waitForScreen('SimReplacementScreen', 'ScanBarCodeScreen', 'ShopsMapScreen', 'DashboardScreen');
  yield* call(rootNavigationService.navigate, 'PrimeSuccessScreen', { successMessage: 'simReplacement' });
}

function* changeSimSerial() {
  const previousImsi = yield* select(({ simReplacement }) => simReplacement.simInfo?.imsi);
  const { state, error, response } = yield* runPayment({
    paymentKey: simReplacementKey(previousImsi),
    send: simReplacementApi.changeSimSerial,
    *refreshAndVerify() {
      const card = yield* call(simReplacementApi.getSimInfo);
      yield put(SimReplacementActions.getSimInfoSuccess(card));
      return card.value.imsi !== undefined && card.value.imsi !== previousImsi;
    },
    onLateSuccess: completeSimReplacement,
    refreshAfterMinutes: 2,
  });
  if (state !== 'done') {
    yield put(SimReplacementActions.changeSimSerialError(error));
    if (state === 'refused') showSimError();
    else yield put(SimReplacementActions.getSimInfoError(error));
    return;
  }
  yield* completeSimReplacement(response);
}

export function watchSimReplacementActions() {
  const { getSimInfo } = simReplacementApi;
  watchLatest(
    SimReplacementActions.getSimInfoAttempt,
    createRetryingRequestSaga(
      getSimInfo,
      SimReplacementActions.getSimInfoSuccess,
      SimReplacementActions.getSimInfoError,
      showSimError,
    ),
  );
  watchLatest(SimReplacementActions.getSimSerialInfoAttempt, getSimSerialInfo);
  watchLatest(SimReplacementActions.changeSimSerialAttempt, changeSimSerial);
}
