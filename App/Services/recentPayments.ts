import {
  applyAmountChanges,
  applyRecordChanges,
  findUnconfirmedPayment,
  getExpectedAmount,
  getPaymentStatus,
  PaymentLogActions,
  SETTLEMENT_MS,
} from '../Store/paymentLog';
import { store } from '../Store/store';

/** Returns an amount that includes recent payments, even if the back end hasn't counted them yet. */
export const applyRecentPayments = (amountKey: string, reportedAmount: number) =>
  applyAmountChanges(store.getState().paymentLog, amountKey, reportedAmount);

/**
 * Like `applyRecentPayments`, for the amount due of a bill. If this amount shows that a payment with an unknown outcome
 * was made, also updates the log, because after a restart no saga does.
 */
export function applyRecentPaymentsToBill(billKey: string, reportedAmount: number) {
  const payment = findUnconfirmedPayment(store.getState().paymentLog, billKey, reportedAmount);
  if (payment) store.dispatch(PaymentLogActions.notePayment(payment.id, 'done'));
  return applyRecentPayments(billKey, reportedAmount);
}

export const applyRecentPaymentsToRecord = <T extends object>(recordKey: string, reportedRecord: T) =>
  applyRecordChanges(store.getState().paymentLog, recordKey, reportedRecord);

/** Whether something was paid or changed so recently that the back ends may still return the old data. */
export const wasRecentlyPaid = (paymentKey: string) =>
  getPaymentStatus(store.getState().paymentLog, paymentKey, SETTLEMENT_MS) === 'done';

/** Whether the whole debt was repaid in the last minutes. */
export const isPaidOff = (debtKey: string) => getExpectedAmount(store.getState().paymentLog, debtKey) === 0;
