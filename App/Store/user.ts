// Used only by the operator's other apps. In this one, `auth.user` is the user.
import { slice } from './tools/slice';

export const INITIAL_STATE = {
  userData: null as unknown,
  cookie: null as string | null,
  originalMsisdn: null as string | null,
};

export const { Selectors, reducer: userReducer } = slice('user', INITIAL_STATE, (on) => ({
  saveUserData: on(
    (user: unknown) => ({ user }),
    (_, { user }) => ({ userData: user }),
  ),
  saveUser: on(
    (data: { userData: unknown; cookie: string }) => ({ data }),
    (_, { data: { userData, cookie } }) => ({ userData, cookie }),
  ),
  saveCookie: on(
    (cookie: string) => ({ cookie }),
    (_, { cookie }) => ({ cookie }),
  ),
  saveOriginalMsisdn: on(
    (msisdn: string) => ({ msisdn }),
    (_, { msisdn }) => ({ originalMsisdn: msisdn }),
  ),
}));

export const GithubSelectors = { SelectUserData: Selectors.selectUserData };
