import { noPayload, slice } from './slice';

export const INITIAL_STATE = { loading: false, serverError: null as unknown };

/** How the sending of a buyer's form goes: it hears the profile's own actions. */
export const { reducer: personalInformation } = slice('personalInformation', INITIAL_STATE, (on) => ({
  savePersonalInfoAttempt: on(noPayload, { loading: true, serverError: null }),
  savePersonalInfoSuccess: on(noPayload, { loading: false, serverError: null }),
  savePersonalInfoError: on(
    (serverError: unknown) => ({ serverError }),
    (_, { serverError }) => ({ loading: false, serverError }),
  ),
}));
