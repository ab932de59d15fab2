import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { createStore } from '../../Shell/createStore';
import { PaymentActions } from '../../Store/payment';
import { choosePayment } from './choosePayment';
import { useOwnPaymentChoice } from './useOwnPaymentChoice';

const [card, lastCard] = ['T1', 'T2'].map((token) => ({ token }));

function Order() {
  useOwnPaymentChoice();
  return null;
}

test.each([
  ['a saved card', card, false],
  ['a new card', null, true],
])('keeps what was selected for an order while the user tops up: %s', async (_, selected, isNewCard) => {
  const store = createStore();
  const order = (isCovered: boolean) => (
    <Provider store={store}>
      <IsCoveredContext value={isCovered}>
        <Order />
      </IsCoveredContext>
    </Provider>
  );
  const { rerender } = render(order(false));
  act(() => {
    store.dispatch(PaymentActions.getCardsSuccess({ cards: [card, lastCard] }));
    choosePayment(selected, isNewCard);
  });
  rerender(order(true));
  act(() => {
    store.dispatch(PaymentActions.getCardsAttempt());
    store.dispatch(PaymentActions.getCardsSuccess({ cards: [card, lastCard] }));
  });
  expect(store.getState().payment.selectedPaymentMethod).toBe(lastCard);
  rerender(order(false));
  expect(store.getState().payment).toMatchObject({
    selectedPaymentMethod: selected,
    directPaymentWithNewCard: isNewCard,
  });
});
