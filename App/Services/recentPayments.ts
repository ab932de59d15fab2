import {
  corrected,
  expected,
  getPaymentStatus,
  PaymentLogActions,
  renewed,
  SETTLEMENT_MS,
  shownPayment,
} from '../Store/payments';
import { store } from '../Store/store';

/** An amount as it is once all is counted that was paid in the last minutes. */
export const applyRecentPayments = (figure: string, told: number) => corrected(store.getState().payments, figure, told);

/** The same for what is due of a bill. After a restart nobody else finds out that it was paid. */
export function applyRecentPaymentsToBill(bill: string, due: number) {
  const payment = shownPayment(store.getState().payments, bill, due);
  if (payment) store.dispatch(PaymentLogActions.notePayment(payment.id, 'done'));
  return applyRecentPayments(bill, due);
}

/** The same for a record. */
export const applyRecentPaymentsToRecord = <T extends object>(record: string, told: T) =>
  renewed(store.getState().payments, record, told);

/** Back ends go on telling for some minutes what was there before. */
export const wasRecentlyPaid = (paymentKey: string) =>
  getPaymentStatus(store.getState().payments, paymentKey, SETTLEMENT_MS) === 'done';

/** Whether all that was owed has been paid in the last minutes. */
export const isPaidOff = (debt: string) => expected(store.getState().payments, debt) === 0;
