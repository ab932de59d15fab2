import {
  applyAmountChanges,
  applyRecordChanges,
  findUnconfirmedPayment,
  getExpectedAmount,
  getPaymentStatus,
  PaymentLogActions,
  SETTLEMENT_MS,
} from '../Store/payments';
import { store } from '../Store/store';

/** An amount as it is once all is counted that was paid in the last minutes. */
export const applyRecentPayments = (amountKey: string, reportedAmount: number) =>
  applyAmountChanges(store.getState().payments, amountKey, reportedAmount);

/** The same for what is due of a bill. After a restart nobody else finds out that it was paid. */
export function applyRecentPaymentsToBill(billKey: string, reportedAmount: number) {
  const payment = findUnconfirmedPayment(store.getState().payments, billKey, reportedAmount);
  if (payment) store.dispatch(PaymentLogActions.notePayment(payment.id, 'done'));
  return applyRecentPayments(billKey, reportedAmount);
}

/** The same for a record. */
export const applyRecentPaymentsToRecord = <T extends object>(recordKey: string, reportedRecord: T) =>
  applyRecordChanges(store.getState().payments, recordKey, reportedRecord);

/** Back ends go on telling for some minutes what was there before. */
export const wasRecentlyPaid = (paymentKey: string) =>
  getPaymentStatus(store.getState().payments, paymentKey, SETTLEMENT_MS) === 'done';

/** Whether all that was owed has been paid in the last minutes. */
export const isPaidOff = (debtKey: string) => getExpectedAmount(store.getState().payments, debtKey) === 0;
