import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { volteTexts as texts } from '../Localisation/volteTexts';
import type { ApiError } from '../Services/http/apiResponse';
import { toApiError } from '../Services/http/request';
import { volteService as service } from '../Services/volte';
import { VolteActions } from '../Store/volte';
import { sendChange, showOutcome, watchChange } from './tools/changes';
import { type ActionCreator, cancelOn, select, watchLatest } from './tools/effects';
import { createRetryingRequestSaga } from './tools/requestSaga';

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
  let latestData: Data;
  watchChange(
    actions.changeAttempt,
    function* ({ data }) {
      latestData = data;
      try {
        yield* showOutcome(actions.changeSuccess(yield* sendChange(send, data), data));
      } catch (error) {
        if (data !== latestData) return; // the newer change includes this one, because all entries are sent
        const apiError = toApiError(error);
        yield* showOutcome(actions.changeError(apiError), apiError, 'VoLTEScreen');
        yield put(actions.readAttempt()); // the change may have been made
      }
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
