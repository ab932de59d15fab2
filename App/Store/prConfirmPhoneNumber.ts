import { noPayload, slice } from './slice';

/** Another prepaid number, confirmed by a code that was sent to it. */
export const INITIAL_STATE = {
  /** The back end's code for what failed last. */
  serverError: null as string | null,
  isConfirmed: false,
  isLoading: false,
};

const error = [
  (serverError: string) => ({ serverError }),
  (_: object, { serverError }: { serverError: string }) => ({ serverError, isLoading: false }),
] as const;

export const {
  Types: PRConfirmPhoneNumberTypes,
  Actions: PRConfirmPhoneNumberActions,
  Selectors,
  reducer: prConfirmPhoneNumberReducer,
} = slice('prConfirmPhoneNumber', INITIAL_STATE, (on) => ({
  prSendSmsAttempt: on((msisdn: string) => ({ msisdn }), { isLoading: true, serverError: null }),
  prSendSmsSuccess: on(noPayload, { isLoading: false }),
  prSendSmsError: on(...error),
  prConfirmPhoneNumberAttempt: on((code: string) => ({ code }), { serverError: null, isLoading: true }),
  /** Another screen follows: until it is there, this one goes on waiting. */
  prConfirmPhoneNumberSuccess: on((payload?: unknown) => ({ payload }), { isConfirmed: true }),
  prConfirmPhoneNumberError: on(...error),
  prResendOtc: on(noPayload, { isLoading: true }),
}));

export const PRConfirmPhoneNumberSelectors = {
  ...Selectors,
  selectLoading: Selectors.selectIsLoading,
  selectConfirmed: Selectors.selectIsConfirmed,
};
