import type { Action } from 'redux';
import { delay, put, race, take, takeLatest } from 'redux-saga/effects';
import { getRecommendedTimeout } from '../Platform/accessibility';
import { AlertActions } from '../Store/alert';
import type { ActionOf } from '../Store/tools/slice';
import { delayInForeground } from './tools/delayInForeground';
import { call, select, watchLatest } from './tools/effects';
import { isReconnected } from './tools/retryUntilResponse';

const ERROR_SUFFIX = /_ERROR$/;
/** Type of an error action that was just dispatched. An alert that follows immediately is about this error. */
let latestErrorType = '';

function* rememberErrorType({ type }: Action<string>) {
  latestErrorType = type;
  yield delay(0);
  latestErrorType = '';
}

const MIN_READING_TIME_MS = 3000;
const MS_PER_CHARACTER = 50;

function* waitUntilRead(text: string) {
  const isOffline = yield* select(({ app }) => app.isConnected === false);
  if (isOffline) yield take(isReconnected); // until then, a notice covers the alert
  const readingTime = Math.max(MIN_READING_TIME_MS, text.length * MS_PER_CHARACTER);
  yield* delayInForeground(Math.max(readingTime, yield* call(getRecommendedTimeout, readingTime)));
}

/** Hides the alert when the user has had time to read it, or as soon as the failed request succeeds. */
function* showAlertSaga({ alert: { type: kind, messageLabel: text } }: ActionOf<typeof AlertActions.showAlertMessage>) {
  const successType = kind === 'danger' && latestErrorType ? latestErrorType.replace(ERROR_SUFFIX, '_SUCCESS') : [];
  yield race([call(waitUntilRead, text), take(successType)]);
  const { messageLabel, type } = yield* select(({ alert }) => alert);
  if (messageLabel || type) yield put(AlertActions.hideAndClearAlertMessage());
}

function* hideAndClearAlertMessageSaga() {
  yield put(AlertActions.setFadeOut());
  const { isGone } = yield race({ isGone: delay(2000), next: take(AlertActions.showAlertMessage.type) });
  if (isGone) yield put(AlertActions.clearAlertMessage());
}

export function* watchAlertActions() {
  yield takeLatest(({ type }: Action) => ERROR_SUFFIX.test(type), rememberErrorType);
  watchLatest(AlertActions.showAlertMessage, showAlertSaga);
  watchLatest(AlertActions.hideAndClearAlertMessage, hideAndClearAlertMessageSaga);
}
