import { noPayload, slice } from './tools/slice';

/** Confirms another prepaid number with a code sent by SMS. */
export const INITIAL_STATE = {
  /** Code of the last error. */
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
  /** Keeps `isLoading`, because the next screen is about to open. */
  prConfirmPhoneNumberSuccess: on((payload?: unknown) => ({ payload }), { isConfirmed: true }),
  prConfirmPhoneNumberError: on(...error),
  prResendOtc: on(noPayload, { isLoading: true }),
}));

export const PRConfirmPhoneNumberSelectors = {
  ...Selectors,
  selectLoading: Selectors.selectIsLoading,
  selectConfirmed: Selectors.selectIsConfirmed,
};
