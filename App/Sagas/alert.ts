import { delay, put, race, take } from 'redux-saga/effects';
import { AlertActions } from '../Store/alert';
import { latest, select } from './tools/effects';

function* showAlertSaga() {
  yield delay(3000);
  const { messageLabel, type } = yield* select(({ alert }) => alert);
  if (messageLabel || type) yield put(AlertActions.hideAndClearAlertMessage());
}

function* hideAndClearAlertMessageSaga() {
  yield put(AlertActions.setFadeOut());
  const { isGone } = yield race({ isGone: delay(2000), next: take(AlertActions.showAlertMessage.type) });
  if (isGone) yield put(AlertActions.clearAlertMessage());
}

export function* watchAlertActions() {
  yield latest(AlertActions.showAlertMessage, showAlertSaga);
  yield latest(AlertActions.hideAndClearAlertMessage, hideAndClearAlertMessageSaga);
}
