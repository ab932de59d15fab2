import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { toApiError } from '../Services/request';
import { simReplacementApi } from '../Services/simReplacement';
import { SimReplacementActions, simReplacementKey } from '../Store/simReplacement';
import type { ActionOf } from '../Store/slice';
import { showAlert } from './tools/alerts';
import { waitForScreen } from './tools/currentScreen';
import { call, select, watchLatest } from './tools/effects';
import { runPayment } from './tools/payments';
import { createRetryingRequestSaga } from './tools/requestSaga';

const failed = showAlert('danger', 'alert_error_message', 'SimReplacementScreen');

/** A blank card that the back end accepts takes the place of the present one at once, which must be known for it. */
function* getSimSerialInfo({ serial }: ActionOf<typeof SimReplacementActions.getSimSerialInfoAttempt>) {
  const isKnown = yield* select(({ simReplacement }) => simReplacement.simInfo !== null);
  try {
    const present = isKnown ? undefined : yield* call(simReplacementApi.getSimInfo);
    const blank = yield* call(simReplacementApi.getSimSerialInfo, serial);
    if (present) yield put(SimReplacementActions.getSimInfoSuccess(present));
    yield put(SimReplacementActions.getSimSerialInfoSuccess(blank));
    yield put(SimReplacementActions.changeSimSerialAttempt());
  } catch (error) {
    yield put(SimReplacementActions.getSimSerialInfoError(toApiError(error)));
    yield failed;
  }
}

function* tellOfNewCard(answer?: unknown) {
  yield put(SimReplacementActions.changeSimSerialSuccess(answer));
  yield* waitForScreen('SimReplacementScreen', 'ScanBarCodeScreen', 'ShopsMapScreen', 'DashboardScreen');
  yield* call(rootNavigationService.navigate, 'PrimeSuccessScreen', { successMessage: 'simReplacement' });
}

function* changeSimSerial() {
  const former = yield* select(({ simReplacement }) => simReplacement.simInfo?.imsi);
  const { state, fault, answer } = yield* runPayment({
    paymentKey: simReplacementKey(former),
    send: simReplacementApi.changeSimSerial,
    *refreshAndVerify() {
      const card = yield* call(simReplacementApi.getSimInfo);
      yield put(SimReplacementActions.getSimInfoSuccess(card));
      return card.value.imsi !== undefined && card.value.imsi !== former;
    },
    onLateSuccess: tellOfNewCard,
    minutesToCount: 2,
  });
  if (state !== 'done') {
    yield put(SimReplacementActions.changeSimSerialError(fault));
    if (state === 'refused') yield failed;
    else yield put(SimReplacementActions.getSimInfoError(fault));
    return;
  }
  yield* tellOfNewCard(answer);
}

export function* watchSimReplacementActions() {
  const { getSimInfo } = simReplacementApi;
  yield watchLatest(
    SimReplacementActions.getSimInfoAttempt,
    createRetryingRequestSaga(
      getSimInfo,
      SimReplacementActions.getSimInfoSuccess,
      SimReplacementActions.getSimInfoError,
      failed,
    ),
  );
  yield watchLatest(SimReplacementActions.getSimSerialInfoAttempt, getSimSerialInfo);
  yield watchLatest(SimReplacementActions.changeSimSerialAttempt, changeSimSerial);
}
