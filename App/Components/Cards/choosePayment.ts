import { PaymentActions, type SavedCard } from '../../Store/payment';
import { store } from '../../Store/store';

/** Selects a saved card, a new card or a top-up code, and deselects the others. */
export function choosePayment(card: SavedCard | null, isNewCard = false, isTopUpCode = false) {
  store.dispatch(PaymentActions.setPaymentProps('directPaymentWithNewCard', isNewCard));
  store.dispatch(PaymentActions.setPaymentProps('paymentWithScratchCard', isTopUpCode));
  store.dispatch(PaymentActions.updateSelectedPaymentMethod(card));
}
