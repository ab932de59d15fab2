import { creditCardsApi } from '../Services/creditCards';
import { CreditCardsActions as actions } from '../Store/creditCards';
import { asks } from './tools/asks';
import { latest } from './tools/effects';

export function* watchCreditCardActions() {
  yield latest(
    actions.getCreditCards,
    asks(creditCardsApi.getCreditCards, actions.getCreditCardsSuccess, actions.getCreditCardsError),
  );
  yield latest(
    actions.addCreditCard,
    asks(creditCardsApi.addCreditCards, actions.addCreditCardSuccess, actions.addCreditCardError),
  );
  yield latest(
    actions.deleteCreditCard,
    asks(
      ({ cardToken }) => creditCardsApi.deleteCreditCards(cardToken),
      actions.deleteCreditCardSuccess,
      actions.deleteCreditCardError,
    ),
  );
}
