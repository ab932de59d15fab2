import { put } from 'redux-saga/effects';
import { primeAuthService } from '../Services/primeClient';
import { phoneNumber } from '../Store/appUser';
import { AuthActions } from '../Store/auth';
import { SessionActions } from '../Store/session';
import type { ActionOf } from '../Store/slice';
import { call, latest } from './effects';

/** Without prime tokens the app runs on: the prime client asks for them at its next call. */
function* loginPrime({ token, msisdn }: ActionOf<typeof SessionActions.loginPrime>) {
  try {
    const tokens = yield* call(primeAuthService.loginPrime, { token, msisdn });
    yield put(SessionActions.loginEshopSuccess(tokens));
  } catch (failure) {
    yield put(SessionActions.loginEshopError(failure));
  }
}

/** The former line's tokens are not for the new one. */
function* changeIdentity({ user }: ActionOf<typeof AuthActions.selectedIdentitySuccess>) {
  const number = phoneNumber(user);
  yield put(number ? SessionActions.loginPrime(user.accessToken, number) : SessionActions.loginEshopError());
}

export function* watchSessionActions() {
  yield latest(SessionActions.loginPrime, loginPrime);
  yield latest(AuthActions.selectedIdentitySuccess, changeIdentity);
}
