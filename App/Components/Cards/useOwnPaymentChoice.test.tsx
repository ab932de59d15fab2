import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { createStore } from '../../Shell/createStore';
import { PaymentActions } from '../../Store/payment';
import { choosePayment } from './choosePayment';
import { useOwnPaymentChoice } from './useOwnPaymentChoice';

const [card, lastCard] = ['T1', 'T2'].map((token) => ({ token }));

function Form() {
  useOwnPaymentChoice();
  return null;
}

test.each([
  ['a saved card', card, false, false],
  ['a new card', null, true, false],
  ['a top-up code', null, false, true],
])('keeps the payment method while another screen selects its own: %s', async (_, selected, isNewCard, isCode) => {
  const store = createStore();
  const renderForm = (isCovered: boolean) => (
    <Provider store={store}>
      <IsCoveredContext value={isCovered}>
        <Form />
      </IsCoveredContext>
    </Provider>
  );
  const { rerender } = render(renderForm(false));
  act(() => {
    store.dispatch(PaymentActions.getCardsSuccess({ cards: [card, lastCard] }));
    choosePayment(selected, isNewCard, isCode);
  });
  rerender(renderForm(true));
  act(() => {
    store.dispatch(PaymentActions.getCardsAttempt());
    store.dispatch(PaymentActions.getCardsSuccess({ cards: [card, lastCard] }));
  });
  expect(store.getState().payment.selectedPaymentMethod).toBe(lastCard);
  rerender(renderForm(false));
  expect(store.getState().payment).toMatchObject({
    selectedPaymentMethod: selected,
    directPaymentWithNewCard: isNewCard,
    paymentWithScratchCard: isCode,
  });
});
