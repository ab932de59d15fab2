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
  ['a saved card', card, false, false, card],
  ['a saved card that no longer exists', { token: 'T0' }, false, false, lastCard],
  ['a new card', null, true, false, null],
  ['a top-up code', null, false, true, null],
])('keeps the payment method while another screen selects its own: %s', (_, selected, isNewCard, isCode, expected) => {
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
  const { selectedPaymentMethod, directPaymentWithNewCard, paymentWithScratchCard } = store.getState().payment;
  expect(selectedPaymentMethod).toBe(expected);
  expect([directPaymentWithNewCard === true, paymentWithScratchCard === true]).toEqual([isNewCard, isCode]);
});
