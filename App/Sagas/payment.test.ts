import { waitFor } from '@testing-library/react-native';
import { createPendingResponse, flushPromises, gatewaySuccess, mockApi, NO_RESPONSE } from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { signIn } from '../../test/signIn';
import { rechargeTexts } from '../Localisation/rechargeTexts';
import { createStore } from '../Shell/createStore';
import { NavigationActions } from '../Store/navigation';
import { PaymentActions } from '../Store/payment';
import { PaymentLogActions } from '../Store/paymentLog';
import type { Purchase } from '../Store/topUp';
import { openTopUp } from '../Store/topUpSheet';

const [expired, valid] = ['2020-01-31T23:59:59', '2099-01-31T23:59:59'].map((cardExpirationDate, i) => ({
  token: `T${i}`,
  cardExpirationDate,
}));
const cards = (...list: object[]) => gatewaySuccess({ cards: list, maxReached: true });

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

const RECHARGE = 'post payment/recharge';
const CREDIT = 'get subscriber/prepaid/balance/credit';
const CARD_PAGE = '<form>';

function startRecharges(firstScreen: string, responses: Record<string, unknown>) {
  mockApi(responses);
  const store = createStore();
  signIn({ legacyRole: { qlPhoneNumber: '40700100103' } });
  let route = '';
  const open = (name: string) => {
    route = name;
    store.dispatch(NavigationActions.setCurrentRoute(name));
  };
  const opened: string[] = [];
  mockNavigator(
    (name) => {
      opened.push(name);
      open(name);
    },
    () => route,
  );
  open(firstScreen);
  return { store, open, opened };
}

test.each([
  ['has left', ['OfferInAdvanceScreen']],
  ['has left and opened again', ['OfferInAdvanceScreen', 'ChangeYourNumberScreen']],
])('opens no card page for a service that the user %s', async (_, screens) => {
  const { pending, respond } = createPendingResponse();
  const { store, open, opened } = startRecharges('ChangeYourNumberScreen', {
    [RECHARGE]: pending,
  });
  store.dispatch(PaymentActions.rechargeCreditAttempt(12, 'ChangeYourNumber'));
  await flushPromises();
  for (const screen of screens) open(screen);
  expect(store.getState().payment.recharge).toBeNull(); // otherwise, the next visit would be covered
  await respond(gatewaySuccess({ htmlForm: CARD_PAGE }));
  expect(opened).toEqual([]);
});

test('ends another recharge that starts while the first one is being verified', async () => {
  const table: Record<string, unknown> = { [RECHARGE]: gatewaySuccess({ htmlForm: CARD_PAGE }), [CREDIT]: NO_RESPONSE };
  const { store, open } = startRecharges('ChangeYourNumberScreen', table);
  store.dispatch(PaymentActions.rechargeCreditAttempt(12, 'ChangeYourNumber'));
  await flushPromises();
  open('ChangeYourNumberScreen');
  store.dispatch(PaymentLogActions.leaveBank(CARD_PAGE, 'unanswered'));
  store.dispatch(PaymentActions.rechargeCreditAttempt(5, 'ChangeYourNumber'));
  await flushPromises();
  expect(store.getState()).toMatchObject({ payment: { recharge: null }, alert: { type: 'danger' } });
});

test.each([
  ['has begun an order', 'OrderSummaryScreen', ['RechargeCreditScreen']],
  [
    'begins an order right after the payment',
    'ChangeYourNumberScreen',
    ['RechargeCreditScreen', 'ChangeYourNumberScreen'],
  ],
])('reports a recharge on the next main screen if the user %s', async (_, screen, screens) => {
  jest.useFakeTimers();
  const { store, open, opened } = startRecharges('ChangeYourNumberScreen', {
    [RECHARGE]: gatewaySuccess({ htmlForm: CARD_PAGE, url3DS: 'https://bank' }),
  });
  store.dispatch(PaymentActions.rechargeCreditAttempt(12, 'ChangeYourNumber'));
  await jest.advanceTimersByTimeAsync(0);
  open(screen);
  store.dispatch(PaymentLogActions.leaveBank(CARD_PAGE, 'done'));
  await jest.advanceTimersByTimeAsync(1000);
  open('OrderSummaryScreen');
  await jest.advanceTimersByTimeAsync(2000);
  expect(opened).toEqual(screens);
  expect(store.getState().alert.messageLabel).toBe('');
  open('DashboardScreen');
  await jest.advanceTimersByTimeAsync(1000);
  expect(store.getState().alert).toMatchObject({ type: 'success', messageLabel: rechargeTexts.recharged });
});

test.each<[Purchase, boolean]>([
  [{ kind: 'debt', amount: '5.00' }, false],
  [{ kind: 'missing credit', amount: '1.50' }, false],
  [{ kind: 'credit' }, true],
])('closes a top-up sheet on a covered screen if a recharge made it pointless: %j', async (purchase, staysOpen) => {
  const { store } = startRecharges('OfferInAdvanceScreen', { [RECHARGE]: gatewaySuccess({ htmlForm: CARD_PAGE }) });
  openTopUp('topUp', purchase);
  store.dispatch(PaymentActions.rechargeCreditAttempt(5, 'OfferInAdvance'));
  await flushPromises();
  store.dispatch(PaymentLogActions.leaveBank(CARD_PAGE, 'done'));
  await flushPromises();
  expect(store.getState().topUp.isModalVisible).toBe(staysOpen);
});
