import type { SignInData } from '../App/Customer/appUser';
import { AuthActions } from '../App/Store/auth';
import { store } from '../App/Store/store';

const TOKENS = { accessToken: 'a', refreshToken: 'r', isSeamless: false };

/** Signs in with a password by default, in the store created last. */
export const signIn = (overrides: Partial<SignInData> = {}) =>
  store.dispatch(AuthActions.loginSuccess({ userData: { ...TOKENS, ...overrides } }, { id: '' }, true));
