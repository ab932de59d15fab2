import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import type { CallFailure } from '../Services/answer';
import { failureOf } from '../Services/request';
import { volteService } from '../Services/volte';
import { VolteActions } from '../Store/volte';
import { reads } from './tools/asks';
import { failed } from './tools/banner';
import { call, latest, until } from './tools/effects';

/** A worker that changes a setting. Where that fails, the network is asked what it really does: it may have been done. */
const writes = <T>(
  send: (data: T) => Promise<unknown>,
  accepted: (payload: unknown, data: T) => Action,
  refused: (failure: CallFailure) => Action,
  readAgain: () => Action,
) =>
  function* ({ data }: { type: string; data: T }) {
    try {
      yield put(accepted(yield* call(send, data), data));
    } catch (error) {
      const failure = failureOf(error);
      yield put(refused(failure));
      yield failed(failure, 'VoLTEScreen');
      yield put(readAgain());
    }
  };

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
  const {
    getVolteDiversionAttempt,
    getVolteDiversionSuccess,
    getVolteDiversionError,
    getVolteBarringOutgoingAttempt,
    getVolteBarringOutgoingSuccess,
    getVolteBarringOutgoingError,
    getVolteBarringIncomingAttempt,
    getVolteBarringIncomingSuccess,
    getVolteBarringIncomingError,
    setVolteDiversionSuccess,
    setVolteDiversionError,
    setVolteBarringOutgoingSuccess,
    setVolteBarringOutgoingError,
    setVolteBarringIncomingSuccess,
    setVolteBarringIncomingError,
  } = VolteActions;
  const service = volteService;
  yield latest(VolteActions.getVolteAttempt, getVolte);
  // What was asked before a change may be answered after it.
  yield latest(
    getVolteDiversionAttempt,
    until(
      VolteActions.setVolteDiversionAttempt.type,
      reads(service.getVolteDiversion, getVolteDiversionSuccess, getVolteDiversionError),
    ),
  );
  yield latest(
    getVolteBarringOutgoingAttempt,
    until(
      VolteActions.setVolteBarringOutgoingAttempt.type,
      reads(service.getVolteBarringOutgoing, getVolteBarringOutgoingSuccess, getVolteBarringOutgoingError),
    ),
  );
  yield latest(
    getVolteBarringIncomingAttempt,
    until(
      VolteActions.setVolteBarringIncomingAttempt.type,
      reads(service.getVolteBarringIncoming, getVolteBarringIncomingSuccess, getVolteBarringIncomingError),
    ),
  );
  yield latest(
    VolteActions.setVolteDiversionAttempt,
    writes(service.setVolteDiversion, setVolteDiversionSuccess, setVolteDiversionError, getVolteDiversionAttempt),
  );
  yield latest(
    VolteActions.setVolteBarringOutgoingAttempt,
    writes(
      service.setVolteBarringOutgoing,
      setVolteBarringOutgoingSuccess,
      setVolteBarringOutgoingError,
      getVolteBarringOutgoingAttempt,
    ),
  );
  yield latest(
    VolteActions.setVolteBarringIncomingAttempt,
    writes(
      service.setVolteBarringIncoming,
      setVolteBarringIncomingSuccess,
      setVolteBarringIncomingError,
      getVolteBarringIncomingAttempt,
    ),
  );
}
