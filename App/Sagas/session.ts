import { put } from 'redux-saga/effects';
import { getPhoneNumber } from '../Customer/appUser';
import { isSignedInNonCustomer } from '../Customer/kinds';
import { primeAuthService } from '../Services/http/primeClient';
import { AuthActions } from '../Store/auth';
import { SessionActions } from '../Store/session';
import type { ActionOf } from '../Store/tools/slice';
import { call, cancelOn, select, watchLatest } from './tools/effects';

/** If this fails, `primeClient` signs in again with its next request. */
function* loginPrime({ token, msisdn }: ActionOf<typeof SessionActions.loginPrime>) {
  try {
    const tokens = yield* call(primeAuthService.loginPrime, { token, msisdn });
    yield put(SessionActions.loginEshopSuccess(tokens));
  } catch (error) {
    yield put(SessionActions.loginEshopError(error));
  }
}

/** Ends the previous line's session at once, so that nothing is ordered with it for the new line. */
function* renewPrimeSession({ user }: ActionOf<typeof AuthActions.selectedIdentitySuccess>) {
  const number = getPhoneNumber(user);
  yield put(SessionActions.loginEshopError());
  if (number) yield put(SessionActions.loginPrime(user.accessToken, number));
}

/** Users without a line come for the shop or the Flex plan, which need this session. */
function* loginPrimeForNonCustomer() {
  const { auth, session } = yield* select((state) => state);
  const { user, isLoggedIn } = auth;
  const number = getPhoneNumber(user);
  if (isLoggedIn && user && isSignedInNonCustomer(user) && number && !session.accessToken)
    yield put(SessionActions.loginPrime(user.accessToken, number));
}

export function watchSessionActions() {
  // Cancelled when another line is selected, which may have no number to sign in with.
  watchLatest(SessionActions.loginPrime, cancelOn(SessionActions.loginEshopError.type, loginPrime));
  watchLatest(AuthActions.selectedIdentitySuccess, renewPrimeSession);
  watchLatest(AuthActions.loginSuccess, loginPrimeForNonCustomer);
}
