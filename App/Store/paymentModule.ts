import { slice } from './slice';

/** What the sheet in which a bill is paid shows. */
export const PaymentScreens = {
  CheckOut: 'CheckOut',
  Loading: 'Loading',
  SuccessPayment: 'SuccessPayment',
  FailurePayment: 'FailurePayment',
  EditUserInfo: 'EditUserInfo',
  NegativeBill: 'NegativeBill',
} as const;
export type PaymentScreen = keyof typeof PaymentScreens;

export const INITIAL_STATE = {
  screen: PaymentScreens.CheckOut as PaymentScreen,
  /** The customer's own bill that was paid just now. */
  ownPaymentInfo: null as { invoiceNum: string; paymentDate: string } | null,
};

export const {
  Types: PaymentTypes,
  Actions: PaymentActions,
  reducer: paymentModuleReducer,
} = slice('paymentModule', INITIAL_STATE, (on) => ({
  changeScreen: on(
    (screen: PaymentScreen) => ({ screen }),
    (_, { screen }) => ({ screen }),
  ),
  ownPaymentInfo: on(
    (invoiceNum: string, paymentDate: string) => ({ invoiceNum, paymentDate }),
    (_, { invoiceNum, paymentDate }) => ({ ownPaymentInfo: { invoiceNum, paymentDate } }),
  ),
}));
