import { noPayload, serverErrorPayload, slice } from './tools/slice';

export const INITIAL_STATE = { loading: false, serverError: null as unknown };

/** Status of the request that saves a buyer's form. Reacts to the actions of the `profile` slice. */
export const { reducer: personalInformation } = slice('personalInformation', INITIAL_STATE, (on) => ({
  savePersonalInfoAttempt: on(noPayload, { loading: true, serverError: null }),
  savePersonalInfoSuccess: on(noPayload, { loading: false, serverError: null }),
  savePersonalInfoError: on(serverErrorPayload, (_, { serverError }) => ({ loading: false, serverError })),
}));
