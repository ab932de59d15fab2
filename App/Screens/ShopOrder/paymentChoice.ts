import { choosePayment } from '../../Components/Cards/choosePayment';
import { PaymentActions, type SavedCard } from '../../Store/payment';
import { store } from '../../Store/store';

const setCash = (isChosen: boolean) => store.dispatch(PaymentActions.setIsCashOnDelivery(isChosen));
const disableCardSaving = () => store.dispatch(PaymentActions.setSaveCard(false));

export function chooseCashPayment() {
  choosePayment(null);
  disableCardSaving();
  setCash(true);
}
export function chooseSavedCard(card: SavedCard) {
  choosePayment(card);
  disableCardSaving();
  setCash(false);
}
export function chooseNewCard() {
  choosePayment(null, true);
  setCash(false);
}
/** Selects payment by card. If there are saved cards, the user still has to choose one. */
export function chooseCardPayment({ length: savedCards }: SavedCard[]) {
  if (savedCards === 0) return chooseNewCard();
  disableCardSaving();
  setCash(false);
}
