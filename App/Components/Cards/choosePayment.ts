import { PaymentActions, type SavedCard } from '../../Store/payment';
import { store } from '../../Store/store';

/** A saved card, a new one and a top-up code exclude each other. */
export function choosePayment(card: SavedCard | null, isNewCard = false, isTopUpCode = false) {
  store.dispatch(PaymentActions.setPaymentProps('directPaymentWithNewCard', isNewCard));
  store.dispatch(PaymentActions.setPaymentProps('paymentWithScratchCard', isTopUpCode));
  store.dispatch(PaymentActions.updateSelectedPaymentMethod(card));
}
