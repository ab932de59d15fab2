import { waitFor } from '@testing-library/react-native';
import { mockApi } from '../../test/mockApi';
import { createStore } from '../Shell/createStore';
import { PaymentActions } from '../Store/payment';

const [expired, valid] = ['2020-01-31T23:59:59', '2099-01-31T23:59:59'].map((cardExpirationDate, i) => ({
  token: `T${i}`,
  cardExpirationDate,
}));
const cards = (...list: object[]) => ({ transactionStatus: 0, transactionSuccess: { cards: list, maxReached: true } });

test.each([
  ['the last saved one', cards(expired, valid), { selectedPaymentMethod: valid, directPaymentWithNewCard: false }],
  [
    'none if the last saved one has expired',
    cards(valid, expired),
    { selectedPaymentMethod: null, directPaymentWithNewCard: false },
  ],
  ['a new one if none is saved', cards(), { paymentMethods: [], directPaymentWithNewCard: true, maxReached: true }],
  ['a new one after an error', { transactionStatus: 1 }, { paymentMethods: [], directPaymentWithNewCard: true }],
])('selects the card to pay with: %s', async (_, response, expected) => {
  mockApi({ 'get payment/cards': response });
  const store = createStore();
  store.dispatch(PaymentActions.getCardsAttempt());
  expect(store.getState().payment).toMatchObject({ loading: true, directPaymentWithNewCard: null });
  await waitFor(() => expect(store.getState().payment).toMatchObject({ loading: false, ...expected }));
});

const byNewCard = { directPaymentWithNewCard: true, paymentWithScratchCard: false, selectedPaymentMethod: null };
const byCode = { directPaymentWithNewCard: false, paymentWithScratchCard: true, selectedPaymentMethod: null };

test.each([
  ['a new card', byNewCard, cards(expired, valid)],
  ['a code', byCode, cards(expired, valid)],
  ['a code, and the cards fail to load', byCode, { transactionStatus: 1 }],
])('keeps what the user selects while the cards load: %s', async (_, selection, response) => {
  mockApi({ 'get payment/cards': response });
  const store = createStore();
  store.dispatch(PaymentActions.getCardsAttempt());
  store.dispatch(PaymentActions.setPaymentProps('directPaymentWithNewCard', selection.directPaymentWithNewCard));
  store.dispatch(PaymentActions.setPaymentProps('paymentWithScratchCard', selection.paymentWithScratchCard));
  await waitFor(() => expect(store.getState().payment.loading).toBe(false));
  expect(store.getState().payment).toMatchObject(selection);
});
