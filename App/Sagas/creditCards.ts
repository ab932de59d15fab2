import { creditCardsApi } from '../Services/creditCards';
import { CreditCardsActions as actions } from '../Store/creditCards';
import type { ActionOf } from '../Store/slice';
import { asks } from './asks';
import { latest } from './effects';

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
      ({ cardToken }: ActionOf<typeof actions.deleteCreditCard>) => creditCardsApi.deleteCreditCards(cardToken),
      actions.deleteCreditCardSuccess,
      actions.deleteCreditCardError,
    ),
  );
}
