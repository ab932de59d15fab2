import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import type { CallFailure } from '../Services/answer';
import { failureOf } from '../Services/request';
import { volteService as service } from '../Services/volte';
import { VolteActions as on } from '../Store/volte';
import { reads } from './tools/asks';
import { failed } from './tools/banner';
import { type Creator, call, latest, until } from './tools/effects';

/** A setting of the network: how it is read and changed, and the actions that tell of it. */
interface Setting<Data> {
  read: () => Promise<Data>;
  send: (data: Data) => Promise<unknown>;
  asked: Creator;
  known: (answer: Data) => Action;
  unknown: (failure: CallFailure) => Action;
  changed: Creator<{ type: string; data: Data }>;
  accepted: (payload: unknown, data: Data) => Action;
  refused: (failure: CallFailure) => Action;
}

function* follow<Data>({ read, send, ...told }: Setting<Data>) {
  // What was asked before a change may be answered after it.
  yield latest(told.asked, until(told.changed.type, reads(read, told.known, told.unknown)));
  yield latest(told.changed, function* ({ data }) {
    try {
      yield put(told.accepted(yield* call(send, data), data));
    } catch (error) {
      const failure = failureOf(error);
      yield put(told.refused(failure));
      yield failed(failure, 'VoLTEScreen');
      yield put(told.asked()); // it may have been done all the same
    }
  });
}

function* getVolte() {
  try {
    yield put(on.getVolteDiversionAttempt());
    yield put(on.getVolteBarringOutgoingAttempt());
    yield put(on.getVolteBarringIncomingAttempt());
    yield put(on.setShowVolte(true));
  } catch (error) {
    yield put(on.setShowVolte(false));
    yield put(on.getVolteError());
    throw error;
  }
}

export function* watchVolteActions() {
  yield latest(on.getVolteAttempt, getVolte);
  yield* follow({
    read: service.getVolteDiversion,
    send: service.setVolteDiversion,
    asked: on.getVolteDiversionAttempt,
    known: on.getVolteDiversionSuccess,
    unknown: on.getVolteDiversionError,
    changed: on.setVolteDiversionAttempt,
    accepted: on.setVolteDiversionSuccess,
    refused: on.setVolteDiversionError,
  });
  yield* follow({
    read: service.getVolteBarringOutgoing,
    send: service.setVolteBarringOutgoing,
    asked: on.getVolteBarringOutgoingAttempt,
    known: on.getVolteBarringOutgoingSuccess,
    unknown: on.getVolteBarringOutgoingError,
    changed: on.setVolteBarringOutgoingAttempt,
    accepted: on.setVolteBarringOutgoingSuccess,
    refused: on.setVolteBarringOutgoingError,
  });
  yield* follow({
    read: service.getVolteBarringIncoming,
    send: service.setVolteBarringIncoming,
    asked: on.getVolteBarringIncomingAttempt,
    known: on.getVolteBarringIncomingSuccess,
    unknown: on.getVolteBarringIncomingError,
    changed: on.setVolteBarringIncomingAttempt,
    accepted: on.setVolteBarringIncomingSuccess,
    refused: on.setVolteBarringIncomingError,
  });
}
