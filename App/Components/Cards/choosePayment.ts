import { PaymentActions, type SavedCard } from '../../Store/payment';
import { store } from '../../Store/store';

/** A saved card, a new one and a top-up code exclude each other. */
export function choosePayment(card: SavedCard | null, isNewCard = false, isCode = false) {
  store.dispatch(PaymentActions.setPaymentProps('directPaymentWithNewCard', isNewCard));
  store.dispatch(PaymentActions.setPaymentProps('paymentWithScratchCard', isCode));
  store.dispatch(PaymentActions.updateSelectedPaymentMethod(card));
}
