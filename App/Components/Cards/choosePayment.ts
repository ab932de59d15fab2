import { isExpired, PaymentActions, type SavedCard } from '../../Store/payment';
import { store } from '../../Store/store';

/** Selects a saved card, a new card or a top-up code, and deselects the others. */
export function choosePayment(card: SavedCard | null, isNewCard = false, isTopUpCode = false) {
  store.dispatch(PaymentActions.setPaymentProps('directPaymentWithNewCard', isNewCard));
  store.dispatch(PaymentActions.setPaymentProps('paymentWithScratchCard', isTopUpCode));
  store.dispatch(PaymentActions.updateSelectedPaymentMethod(card));
}

/**
 * Deselects the selected card if it has expired in the meantime, and returns whether it has. Call this before a payment, so
 * that the user selects another card.
 */
export function deselectExpiredCard() {
  const { directPaymentWithNewCard, selectedPaymentMethod: card } = store.getState().payment;
  if (directPaymentWithNewCard || !card || !isExpired(card)) return false;
  choosePayment(null);
  return true;
}
