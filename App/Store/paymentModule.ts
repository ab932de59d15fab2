import { slice } from './tools/slice';

/** Content of the sheet for paying a bill. */
export const PaymentScreens = {
  CheckOut: 'CheckOut',
  /** The bill's data couldn't be loaded, so nothing was paid yet. */
  BillFailure: 'BillFailure',
  Loading: 'Loading',
  SuccessPayment: 'SuccessPayment',
  FailurePayment: 'FailurePayment',
  EditUserInfo: 'EditUserInfo',
  NegativeBill: 'NegativeBill',
} as const;
export type PaymentScreen = keyof typeof PaymentScreens;

export const INITIAL_STATE = {
  screen: PaymentScreens.CheckOut as PaymentScreen,
  /** The user's own bill, if it was just paid. */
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
