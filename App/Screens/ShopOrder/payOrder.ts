import { choosePayment } from '../../Components/Cards/choosePayment';
import { PaymentActions, type SavedCard } from '../../Store/payment';
import { store } from '../../Store/store';

const setCash = (isChosen: boolean) => store.dispatch(PaymentActions.setIsCashOnDelivery(isChosen));
const saveNoCard = () => store.dispatch(PaymentActions.setSaveCard(false));

export function payInCash() {
  choosePayment(null);
  saveNoCard();
  setCash(true);
}
export function payBySavedCard(card: SavedCard) {
  choosePayment(card);
  saveNoCard();
  setCash(false);
}
export function payByNewCard() {
  choosePayment(null, true);
  setCash(false);
}
/** The buyer wants to pay by card, and has yet to say by which. */
export function payByAnyCard({ length: savedCards }: SavedCard[]) {
  if (savedCards === 0) return payByNewCard();
  saveNoCard();
  setCash(false);
}
