import { slice } from './tools/slice';

/** Response of the sign-in to digital sales. */
interface PrimeTokens {
  access_token: string;
  refresh_token?: string;
  id_token?: string;
  expiresIn?: number;
  refresh_expires_in?: number;
  scope?: string;
  token_type?: string;
}

const NO_TOKENS = {
  accessToken: null as string | null,
  idToken: null as string | null,
  refreshToken: null as string | null,
  expiresIn: 0,
  refreshExpiresIn: 0,
  scope: null as string | null,
  tokenType: null as string | null,
};

/** Session with digital sales, which has its own tokens. */
export const INITIAL_STATE = { ...NO_TOKENS, loading: false };

export const {
  Types: SessionTypes,
  Actions: SessionActions,
  Selectors,
  reducer: sessionReducer,
} = slice('session', INITIAL_STATE, (on) => ({
  loginPrime: on((token: string, msisdn: string) => ({ token, msisdn }), { loading: true }),
  loginEshopSuccess: on(
    (payload: PrimeTokens) => ({ payload }),
    (_, { payload }) => ({
      accessToken: payload.access_token,
      idToken: payload.id_token ?? null,
      refreshToken: payload.refresh_token ?? null,
      expiresIn: payload.expiresIn ?? 0,
      refreshExpiresIn: payload.refresh_expires_in ?? 0,
      scope: payload.scope ?? null,
      tokenType: payload.token_type ?? null,
      loading: false,
    }),
  ),
  loginEshopError: on((error?: unknown) => ({ error }), { ...NO_TOKENS, loading: false }),
}));

export const SessionSelectors = { ...Selectors, selectPrimeLoading: Selectors.selectLoading };
