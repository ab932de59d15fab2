import { type Infer, number, optional, record, text } from './tools/schema';
import { noPayload, slice } from './tools/slice';

/** Content of the sheet. */
export const PaymentAgreementScreens = {
  Confirmation: 'Confirmation',
  ConfirmationEmail: 'Email',
  Loading: 'Loading',
  Success: 'Success',
  Failure: 'Failure',
} as const;
type AgreementOverlay = (typeof PaymentAgreementScreens)[keyof typeof PaymentAgreementScreens];
const { Confirmation, Failure, Loading, Success } = PaymentAgreementScreens;

export const paymentAgreement = record({
  /** Number of days that the user can choose from, starting with today. */
  maxAgreementDays: number,
  message: optional(text),
});
type PaymentAgreement = Infer<typeof paymentAgreement>;

interface Fault {
  faultCode?: string;
  message: string;
  /** Whether the change may have been made, because there was no response. */
  isOutcomeUnknown?: boolean;
}

export const INITIAL_STATE = {
  getPaymentAgreementLoading: false,
  /** Whether the payment can be postponed. */
  getPaymentAgreementSuccess: false,
  getPaymentAgreementData: null as PaymentAgreement | null,
  faultCode: null as string | null,
  /** Set while a payment is postponed or a specialist contacted. */
  loading: false,
  putPaymentAgreementSuccess: false,
  postPaymentAgreementSuccess: false,
  message: null as string | null,
  isOutcomeUnknown: false,
  activeOverlay: Loading as AgreementOverlay,
};

const toSuccessPayload = (payload: { message: string }) => ({ payload });
const toErrorPayload = (serverError: Fault) => ({ serverError });
const showFailure = ({ message, isOutcomeUnknown = false }: Fault) => ({
  activeOverlay: Failure,
  message,
  isOutcomeUnknown,
});

export const {
  Types: PaymentAgreementTypes,
  Actions: PaymentAgreementActions,
  reducer: PaymentAgreementReducer,
} = slice('paymentAgreement', INITIAL_STATE, (on) => ({
  getPaymentAgreement: on(noPayload, { getPaymentAgreementLoading: true }),
  getPaymentAgreementSuccess: on(
    (payload: PaymentAgreement) => ({ payload }),
    (_, { payload }) => ({
      getPaymentAgreementLoading: false,
      getPaymentAgreementSuccess: true,
      getPaymentAgreementData: payload,
      message: payload.message ?? null,
      activeOverlay: Confirmation,
    }),
  ),
  getPaymentAgreementError: on(toErrorPayload, (_, { serverError }) => ({
    getPaymentAgreementLoading: false,
    getPaymentAgreementSuccess: false,
    getPaymentAgreementData: null,
    faultCode: serverError.faultCode ?? null,
    ...showFailure(serverError),
  })),

  /** `agreementDate` is the start of the selected day, in ms. */
  putPaymentAgreement: on((agreementDate: number) => ({ agreementDate }), {
    loading: true,
    putPaymentAgreementSuccess: false,
    activeOverlay: Loading,
  }),
  putPaymentAgreementSuccess: on(toSuccessPayload, (_, { payload }) => ({
    loading: false,
    putPaymentAgreementSuccess: true,
    activeOverlay: Success,
    message: payload.message,
  })),
  putPaymentAgreementError: on(toErrorPayload, (_, { serverError }) => ({
    loading: false,
    putPaymentAgreementSuccess: false,
    ...showFailure(serverError),
  })),

  /** Contacts the customer's specialist by e-mail. */
  postPaymentAgreement: on(noPayload, { loading: true, postPaymentAgreementSuccess: false, activeOverlay: Loading }),
  postPaymentAgreementSuccess: on(toSuccessPayload, (_, { payload }) => ({
    loading: false,
    postPaymentAgreementSuccess: true,
    activeOverlay: Success,
    message: payload.message,
  })),
  postPaymentAgreementError: on(toErrorPayload, (_, { serverError }) => ({
    loading: false,
    postPaymentAgreementSuccess: false,
    ...showFailure(serverError),
  })),

  setActiveOverlay: on(
    (screen: AgreementOverlay, message?: string) => ({ screen, message }),
    (state, { screen, message }) => ({ activeOverlay: screen, message: message ?? state.message }),
  ),
  resetPaymentAgreement: on(noPayload, INITIAL_STATE),
}));
