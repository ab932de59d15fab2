import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import type { ApiError } from '../Services/apiResponse';
import { toApiError } from '../Services/request';
import { volteService as service } from '../Services/volte';
import { VolteActions } from '../Store/volte';
import { showErrorAlert } from './tools/alerts';
import { type Creator, call, cancelOn, watchLatest } from './tools/effects';
import { createRetryingRequestSaga } from './tools/requestSaga';

/** A setting of the network: how it is read and changed, and the actions that tell of it. */
interface Setting<Data> {
  read: () => Promise<Data>;
  send: (data: Data) => Promise<unknown>;
  asked: Creator;
  known: (answer: Data) => Action;
  unknown: (failure: ApiError) => Action;
  changed: Creator<{ type: string; data: Data }>;
  accepted: (payload: unknown, data: Data) => Action;
  refused: (failure: ApiError) => Action;
}

function* follow<Data>({ read, send, ...told }: Setting<Data>) {
  // What was asked before a change may be answered after it.
  yield watchLatest(told.asked, cancelOn(told.changed.type, createRetryingRequestSaga(read, told.known, told.unknown)));
  yield watchLatest(told.changed, function* ({ data }) {
    try {
      yield put(told.accepted(yield* call(send, data), data));
    } catch (error) {
      const failure = toApiError(error);
      yield put(told.refused(failure));
      yield showErrorAlert(failure, 'VoLTEScreen');
      yield put(told.asked()); // it may have been done all the same
    }
  });
}

function* getVolte() {
  try {
    yield put(VolteActions.getVolteDiversionAttempt());
    yield put(VolteActions.getVolteBarringOutgoingAttempt());
    yield put(VolteActions.getVolteBarringIncomingAttempt());
    yield put(VolteActions.setShowVolte(true));
  } catch (error) {
    yield put(VolteActions.setShowVolte(false));
    yield put(VolteActions.getVolteError());
    throw error;
  }
}

export function* watchVolteActions() {
  yield watchLatest(VolteActions.getVolteAttempt, getVolte);
  yield* follow({
    read: service.getVolteDiversion,
    send: service.setVolteDiversion,
    asked: VolteActions.getVolteDiversionAttempt,
    known: VolteActions.getVolteDiversionSuccess,
    unknown: VolteActions.getVolteDiversionError,
    changed: VolteActions.setVolteDiversionAttempt,
    accepted: VolteActions.setVolteDiversionSuccess,
    refused: VolteActions.setVolteDiversionError,
  });
  yield* follow({
    read: service.getVolteBarringOutgoing,
    send: service.setVolteBarringOutgoing,
    asked: VolteActions.getVolteBarringOutgoingAttempt,
    known: VolteActions.getVolteBarringOutgoingSuccess,
    unknown: VolteActions.getVolteBarringOutgoingError,
    changed: VolteActions.setVolteBarringOutgoingAttempt,
    accepted: VolteActions.setVolteBarringOutgoingSuccess,
    refused: VolteActions.setVolteBarringOutgoingError,
  });
  yield* follow({
    read: service.getVolteBarringIncoming,
    send: service.setVolteBarringIncoming,
    asked: VolteActions.getVolteBarringIncomingAttempt,
    known: VolteActions.getVolteBarringIncomingSuccess,
    unknown: VolteActions.getVolteBarringIncomingError,
    changed: VolteActions.setVolteBarringIncomingAttempt,
    accepted: VolteActions.setVolteBarringIncomingSuccess,
    refused: VolteActions.setVolteBarringIncomingError,
  });
}
