import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { failureOf } from '../Services/request';
import { simReplacementApi } from '../Services/simReplacement';
import { SimReplacementActions as on } from '../Store/simReplacement';
import type { ActionOf } from '../Store/slice';
import { banner } from './banner';
import { call, latest } from './effects';
import { forOneLine } from './forOneLine';
import { untilOn } from './here';

function* fail(action: Action) {
  yield put(action);
  yield banner('danger', 'alert_error_message', 'SimReplacementScreen');
}

function* getSimInfo() {
  try {
    yield put(on.getSimInfoSuccess(yield* call(simReplacementApi.getSimInfo)));
  } catch (error) {
    yield* fail(on.getSimInfoError(failureOf(error)));
  }
}

/** A blank card that the back end accepts takes the place of the present one at once. */
function* getSimSerialInfo({ serial }: ActionOf<typeof on.getSimSerialInfoAttempt>) {
  try {
    yield put(on.getSimSerialInfoSuccess(yield* call(simReplacementApi.getSimSerialInfo, serial)));
    yield put(on.changeSimSerialAttempt());
  } catch (error) {
    yield* fail(on.getSimSerialInfoError(failureOf(error)));
  }
}

function* changeSimSerial() {
  try {
    yield put(on.changeSimSerialSuccess(yield* call(simReplacementApi.changeSimSerial)));
    yield* untilOn('SimReplacementScreen', 'ScanBarCodeScreen', 'ShopsMapScreen', 'DashboardScreen');
    yield* call(rootNavigationService.navigate, 'PrimeSuccessScreen', { successMessage: 'simReplacement' });
  } catch (error) {
    yield* fail(on.changeSimSerialError(failureOf(error)));
  }
}

export function* watchSimReplacementActions() {
  yield latest(on.getSimInfoAttempt, forOneLine(getSimInfo));
  yield latest(on.getSimSerialInfoAttempt, forOneLine(getSimSerialInfo));
  yield latest(on.changeSimSerialAttempt, forOneLine(changeSimSerial));
}
