import {
  COUNTED,
  corrected,
  expected,
  PaymentsActions,
  paymentStanding,
  renewed,
  shownPayment,
} from '../Store/payments';
import { store } from '../Store/store';

/** An amount as it is once all is counted that was paid in the last minutes. */
export const countedAmount = (figure: string, told: number) => corrected(store.getState().payments, figure, told);

/** The same for what is due of a bill. After a restart nobody else finds out that it was paid. */
export function countedBill(bill: string, due: number) {
  const payment = shownPayment(store.getState().payments, bill, due);
  if (payment) store.dispatch(PaymentsActions.notePayment(payment.id, 'done'));
  return countedAmount(bill, due);
}

/** The same for a record. */
export const countedRecord = <T extends object>(record: string, told: T) =>
  renewed(store.getState().payments, record, told);

/** Back ends go on telling for some minutes what was there before. */
export const isJustDone = (what: string) => paymentStanding(store.getState().payments, what, COUNTED) === 'done';

/** Whether all that was owed has been paid in the last minutes. */
export const isPaidOff = (debt: string) => expected(store.getState().payments, debt) === 0;
