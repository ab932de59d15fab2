import { PaymentActions } from './payment';
import { QuoFlexActions } from './quoFlex';
import { store } from './store';
import type { AnyField } from './tools/slice';
import { DEFAULT_AMOUNT, type INITIAL_STATE, TopUpActions } from './topUp';
import type { TopUpModalContent } from './topUpModalContent';

type Details = Partial<typeof INITIAL_STATE>;

function setTopUpState(details: Details) {
  for (const detail of Object.entries(details))
    store.dispatch(TopUpActions.setTopUpProps(...(detail as unknown as AnyField<typeof INITIAL_STATE>)));
}

export function showTopUpContent(content: TopUpModalContent, details: Details = {}) {
  setTopUpState(details);
  store.dispatch(TopUpActions.setModalContent(content));
}

export function openTopUp(content: TopUpModalContent, details?: Details) {
  showTopUpContent(content, details);
  store.dispatch(TopUpActions.showTopUpModal(true));
}

/** Closes the top-up sheet and resets it. */
export function closeTopUp() {
  store.dispatch(TopUpActions.showTopUpModal(false));
  setTopUpState({
    isTopUpDataEdit: false,
    topUpAmount: DEFAULT_AMOUNT,
    spinnerLoading: true,
    isPaying: false,
    isActivateOfferFlow: false,
    isFixedAmount: false,
    topUpUrl3DS: null,
  });
  store.dispatch(TopUpActions.convertEuroToRonAttempt(DEFAULT_AMOUNT));
  store.dispatch(QuoFlexActions.setFlexProps('showFlexJourneyDebtPaymentSuccess', false));
  const lastCard = store.getState().payment.paymentMethods.at(-1);
  if (lastCard) store.dispatch(PaymentActions.updateSelectedPaymentMethod(lastCard));
}
