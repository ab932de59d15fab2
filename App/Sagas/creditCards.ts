import { creditCardsApi } from '../Services/creditCards';
import { CreditCardsActions } from '../Store/creditCards';
import { watchLatest } from './tools/effects';
import { createRequestSaga } from './tools/requestSaga';

export function watchCreditCardActions() {
  watchLatest(
    CreditCardsActions.getCreditCards,
    createRequestSaga(
      creditCardsApi.getCreditCards,
      CreditCardsActions.getCreditCardsSuccess,
      CreditCardsActions.getCreditCardsError,
    ),
  );
  watchLatest(
    CreditCardsActions.addCreditCard,
    createRequestSaga(
      creditCardsApi.addCreditCards,
      CreditCardsActions.addCreditCardSuccess,
      CreditCardsActions.addCreditCardError,
    ),
  );
  watchLatest(
    CreditCardsActions.deleteCreditCard,
    createRequestSaga(
      ({ cardToken }) => creditCardsApi.deleteCreditCards(cardToken),
      CreditCardsActions.deleteCreditCardSuccess,
      CreditCardsActions.deleteCreditCardError,
    ),
  );
}
