import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { volteTexts as texts } from '../Localisation/volteTexts';
import type { ApiError } from '../Services/http/apiResponse';
import { volteService as service } from '../Services/volte';
import { VolteActions } from '../Store/volte';
import { createChangeSaga, watchChange } from './tools/changes';
import { waitForScreen } from './tools/currentScreen';
import { type ActionCreator, cancelOn, select, watchLatest } from './tools/effects';
import { createRetryingRequestSaga } from './tools/requestSaga';

const SCREEN = 'VoLTEScreen';

interface Setting<Data> {
  /** For errors after the user has left the screen. */
  name: string;
  read: () => Promise<Data>;
  send: (data: Data) => Promise<unknown>;
  readAttempt: ActionCreator;
  readSuccess: (response: Data) => Action;
  readError: (error: ApiError) => Action;
  changeAttempt: ActionCreator<{ type: string; data: Data }>;
  changeSuccess: (payload: unknown, data: Data) => Action;
  changeError: (error: ApiError) => Action;
}

function watchSetting<Data>({ name, read, send, ...actions }: Setting<Data>) {
  // A change cancels this request, because its response may still contain the old value.
  watchLatest(
    actions.readAttempt,
    cancelOn(actions.changeAttempt.type, createRetryingRequestSaga(read, actions.readSuccess, actions.readError)),
  );
  const sendSetting = createChangeSaga(
    ({ data }: { data: Data }) => send(data),
    (response, { data }) => actions.changeSuccess(response, data),
    actions.changeError,
    SCREEN,
  );
  watchChange(
    actions.changeAttempt,
    function* (action) {
      if (!(yield* sendSetting(action))) return;
      yield* waitForScreen(SCREEN);
      yield put(actions.readAttempt()); // the change may have been made
    },
    () => name,
  );
}

function* getVolte() {
  // Settings that are being changed aren't reloaded, because the response could still contain the old value.
  const { sent } = yield* select(({ volte }) => volte);
  try {
    if (!sent.diversion) yield put(VolteActions.getVolteDiversionAttempt());
    if (!sent.barringOutgoing) yield put(VolteActions.getVolteBarringOutgoingAttempt());
    if (!sent.barringIncoming) yield put(VolteActions.getVolteBarringIncomingAttempt());
    yield put(VolteActions.setShowVolte(true));
  } catch (error) {
    yield put(VolteActions.setShowVolte(false));
    yield put(VolteActions.getVolteError());
    throw error;
  }
}

export function watchVolteActions() {
  watchLatest(VolteActions.getVolteAttempt, getVolte);
  watchSetting({
    name: texts.form,
    read: service.getVolteDiversion,
    send: service.setVolteDiversion,
    readAttempt: VolteActions.getVolteDiversionAttempt,
    readSuccess: VolteActions.getVolteDiversionSuccess,
    readError: VolteActions.getVolteDiversionError,
    changeAttempt: VolteActions.setVolteDiversionAttempt,
    changeSuccess: VolteActions.setVolteDiversionSuccess,
    changeError: VolteActions.setVolteDiversionError,
  });
  watchSetting({
    name: texts.barrings,
    read: service.getVolteBarringOutgoing,
    send: service.setVolteBarringOutgoing,
    readAttempt: VolteActions.getVolteBarringOutgoingAttempt,
    readSuccess: VolteActions.getVolteBarringOutgoingSuccess,
    readError: VolteActions.getVolteBarringOutgoingError,
    changeAttempt: VolteActions.setVolteBarringOutgoingAttempt,
    changeSuccess: VolteActions.setVolteBarringOutgoingSuccess,
    changeError: VolteActions.setVolteBarringOutgoingError,
  });
  watchSetting({
    name: texts.barrings,
    read: service.getVolteBarringIncoming,
    send: service.setVolteBarringIncoming,
    readAttempt: VolteActions.getVolteBarringIncomingAttempt,
    readSuccess: VolteActions.getVolteBarringIncomingSuccess,
    readError: VolteActions.getVolteBarringIncomingError,
    changeAttempt: VolteActions.setVolteBarringIncomingAttempt,
    changeSuccess: VolteActions.setVolteBarringIncomingSuccess,
    changeError: VolteActions.setVolteBarringIncomingError,
  });
}
