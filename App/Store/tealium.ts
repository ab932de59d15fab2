import { appConfig } from '../Config/appConfig';
import { type Infer, record, text } from './tools/schema';
import { noPayload, slice } from './tools/slice';

export const apixToken = record({ access_token: text });
export const hashedMsisdn = record({ acr: text });
type ApixToken = Infer<typeof apixToken>;
type HashedMsisdn = Infer<typeof hashedMsisdn>;

/** Returns the data for hashing the phone number. The tag service identifies the customer by this hash. */
export const handleApixData = (msisdn = '', isFixedContractOwner = false) => ({
  // Without the client secret, because actions contain this object. The service adds it.
  accessData: {
    grant_type: 'client_credentials',
    client_id: appConfig.apixClientid,
    scope: 'ACR_MSISDN_STATICSHORT',
  },
  msisdnData: {
    type: 'staticShort',
    msisdn: isFixedContractOwner || msisdn.startsWith('40') ? msisdn : `40${msisdn}`,
  },
});
export type ApixInput = ReturnType<typeof handleApixData>;

export const INITIAL_STATE = {
  isLoading: false,
  /** Access token for the request that hashes the phone number. */
  apixData: undefined as ApixToken | undefined,
  hashedMsisdnData: undefined as HashedMsisdn | undefined,
  /** Visitor ID in the experience cloud. */
  cloudId: undefined as string | undefined,
};

export const { Actions: TealiumActions, reducer: tealiumReducer } = slice('tealium', INITIAL_STATE, (on) => ({
  getApixToken: on((data: ApixInput) => ({ payload: { data } }), { isLoading: true }, 'GET_APIX_TOKEN_REQUEST'),
  getApixTokenSuccess: on(
    (data: ApixToken) => ({ payload: { data } }),
    (_, { payload }) => ({ apixData: payload.data, isLoading: false }),
  ),
  /** Keeps `isLoading`, because the phone number is hashed next in any case. */
  getApixTokenFailure: on(noPayload),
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
  resetTealiumValues: on(noPayload, INITIAL_STATE),
}));
