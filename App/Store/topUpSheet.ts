import { getDefaultCard, PaymentActions } from './payment';
import { QuoFlexActions } from './quoFlex';
import { store } from './store';
import { DEFAULT_AMOUNT, type Purchase, TopUpActions } from './topUp';
import type { TopUpModalContent } from './topUpModalContent';

/** Shows another step of the current purchase, or the first step of a new one. */
export const showTopUpContent = (content: TopUpModalContent, purchase?: Purchase) =>
  store.dispatch(TopUpActions.setModalContent(content, purchase));

export function openTopUp(content: TopUpModalContent, purchase: Purchase = { kind: 'credit' }) {
  if (store.getState().topUp.isModalVisible) return; // the second tap of a double tap
  showTopUpContent(content, purchase);
  store.dispatch(TopUpActions.showTopUpModal(true));
}

/** Closes the top-up sheet and resets it. */
export function closeTopUp() {
  store.dispatch(TopUpActions.showTopUpModal(false));
  store.dispatch(TopUpActions.convertEuroToRonAttempt(DEFAULT_AMOUNT));
  store.dispatch(QuoFlexActions.setFlexProps('showFlexJourneyDebtPaymentSuccess', false));
  store.dispatch(PaymentActions.updateSelectedPaymentMethod(getDefaultCard(store.getState().payment.paymentMethods)));
}
