import type { Action } from 'redux';
import { race, call as start, take } from 'redux-saga/effects';
import { isSameLine } from '../Customer/appUser';
import { AuthActions, LOG_OUT, SESSION_ENDS } from '../Store/auth';
import type { ActionOf } from '../Store/slice';
import { select, until } from './effects';

type Choice = ActionOf<typeof AuthActions.selectedIdentitySuccess>;

/** An answer that comes after another line was chosen is nobody's. */
export const forOneLine = <A>(worker: (action: A) => Generator) =>
  function* (action: A): Generator {
    const user = yield* select(({ auth }) => auth.user);
    const isOther = (next: Action) =>
      next.type === AuthActions.selectedIdentitySuccess.type && !isSameLine((next as Choice).user, user);
    yield race([start(worker, action), take(isOther), take(SESSION_ENDS)]);
  };

/** An answer that comes after a log-out is nobody's. */
export const forOneSession = <A>(worker: (action: A) => Generator) => until(LOG_OUT, worker);
