import type { ApixInput, ApixToken, HashedMsisdn } from '../Services/tealium';
import { none, slice } from './slice';

export const INITIAL_STATE = {
  isLoading: false,
  /** Its token is sent with the call that hashes the customer's phone number. */
  apixData: undefined as ApixToken | undefined,
  hashedMsisdnData: undefined as HashedMsisdn | undefined,
  /** The experience cloud's id of this visitor. */
  cloudId: undefined as string | undefined,
};

export const {
  Types: TealiumTypes,
  Actions: TealiumActions,
  Selectors: TealiumSelectors,
  reducer: tealiumReducer,
} = slice(
  'tealium',
  INITIAL_STATE,
  (on) => ({
    getApixToken: on((data: ApixInput) => ({ payload: { data } }), { isLoading: true }),
    getApixTokenSuccess: on(
      (data: ApixToken) => ({ payload: { data } }),
      (_, { payload }) => ({ apixData: payload.data, isLoading: false }),
    ),
    /** The hashing that follows ends the loading. */
    getApixTokenFailure: on(none),
    encryptMsisdnRequest: on((msisdn: string) => ({ payload: { msisdn } }), { isLoading: true }),
    encryptMsisdnSuccess: on(
      (data: HashedMsisdn) => ({ payload: { data } }),
      (_, { payload }) => ({ hashedMsisdnData: payload.data, isLoading: false }),
    ),
    encryptMsisdnFailure: on((data?: unknown) => ({ payload: { data } }), {
      hashedMsisdnData: undefined,
      isLoading: false,
    }),
    saveCloudId: on(
      (data: string) => ({ payload: { data } }),
      (_, { payload }) => ({ cloudId: payload.data }),
    ),
    resetTealiumValues: on(none, INITIAL_STATE),
  }),
  { getApixToken: 'GET_APIX_TOKEN_REQUEST' },
);
