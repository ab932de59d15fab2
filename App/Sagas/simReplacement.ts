import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { failureOf } from '../Services/request';
import { simReplacementApi } from '../Services/simReplacement';
import { SimReplacementActions as on, simOf } from '../Store/simReplacement';
import type { ActionOf } from '../Store/slice';
import { reads } from './tools/asks';
import { banner } from './tools/banner';
import { call, latest, select } from './tools/effects';
import { untilOn } from './tools/here';
import { pays } from './tools/payments';

const failed = banner('danger', 'alert_error_message', 'SimReplacementScreen');

/** A blank card that the back end accepts takes the place of the present one at once, which must be known for it. */
function* getSimSerialInfo({ serial }: ActionOf<typeof on.getSimSerialInfoAttempt>) {
  const isKnown = yield* select(({ simReplacement }) => simReplacement.simInfo !== null);
  try {
    const present = isKnown ? undefined : yield* call(simReplacementApi.getSimInfo);
    const blank = yield* call(simReplacementApi.getSimSerialInfo, serial);
    if (present) yield put(on.getSimInfoSuccess(present));
    yield put(on.getSimSerialInfoSuccess(blank));
    yield put(on.changeSimSerialAttempt());
  } catch (error) {
    yield put(on.getSimSerialInfoError(failureOf(error)));
    yield failed;
  }
}

function* tellOfNewCard(answer?: unknown) {
  yield put(on.changeSimSerialSuccess(answer));
  yield* untilOn('SimReplacementScreen', 'ScanBarCodeScreen', 'ShopsMapScreen', 'DashboardScreen');
  yield* call(rootNavigationService.navigate, 'PrimeSuccessScreen', { successMessage: 'simReplacement' });
}

function* changeSimSerial() {
  const former = yield* select(({ simReplacement }) => simReplacement.simInfo?.imsi);
  const { state, fault, answer } = yield* pays({
    what: simOf(former),
    send: simReplacementApi.changeSimSerial,
    *readAnew() {
      const card = yield* call(simReplacementApi.getSimInfo);
      yield put(on.getSimInfoSuccess(card));
      return card.value.imsi !== undefined && card.value.imsi !== former;
    },
    tellLate: tellOfNewCard,
    minutesToCount: 2,
  });
  if (state !== 'done') {
    yield put(on.changeSimSerialError(fault));
    if (state === 'refused') yield failed;
    else yield put(on.getSimInfoError(fault));
    return;
  }
  yield* tellOfNewCard(answer);
}

export function* watchSimReplacementActions() {
  const { getSimInfo } = simReplacementApi;
  yield latest(on.getSimInfoAttempt, reads(getSimInfo, on.getSimInfoSuccess, on.getSimInfoError, failed));
  yield latest(on.getSimSerialInfoAttempt, getSimSerialInfo);
  yield latest(on.changeSimSerialAttempt, changeSimSerial);
}
