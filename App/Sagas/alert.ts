import type { Action } from 'redux';
import { delay, put, race, take, takeLatest } from 'redux-saga/effects';
import { AlertActions } from '../Store/alert';
import type { ActionOf } from '../Store/slice';
import { select, watchLatest } from './tools/effects';

const ERROR = /_ERROR$/;
/** The type of the action by which a call has failed this very moment: a message that comes now is about it. */
let failed = '';

function* noteFailure({ type }: Action<string>) {
  failed = type;
  yield delay(0);
  failed = '';
}

/** A failure that was told is out of date as soon as another try has succeeded. */
function* showAlertSaga({ alert: { type: kind } }: ActionOf<typeof AlertActions.showAlertMessage>) {
  const success = kind === 'danger' && failed ? failed.replace(ERROR, '_SUCCESS') : [];
  yield race([delay(3000), take(success)]);
  const { messageLabel, type } = yield* select(({ alert }) => alert);
  if (messageLabel || type) yield put(AlertActions.hideAndClearAlertMessage());
}

function* hideAndClearAlertMessageSaga() {
  yield put(AlertActions.setFadeOut());
  const { isGone } = yield race({ isGone: delay(2000), next: take(AlertActions.showAlertMessage.type) });
  if (isGone) yield put(AlertActions.clearAlertMessage());
}

export function* watchAlertActions() {
  yield takeLatest(({ type }: Action) => ERROR.test(type), noteFailure);
  yield watchLatest(AlertActions.showAlertMessage, showAlertSaga);
  yield watchLatest(AlertActions.hideAndClearAlertMessage, hideAndClearAlertMessageSaga);
}
