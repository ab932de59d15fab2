import { waitFor } from '@testing-library/react-native';
import {
  createPendingResponse,
  flushPromises,
  httpError,
  mockApi,
  NO_RESPONSE,
  primeSuccess,
} from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { signIn } from '../../test/signIn';
import { PAYU_BROWSER_PROPS } from '../Services/payment';
import { createStore } from '../Shell/createStore';
import { CartActions } from '../Store/cart';
import { CartNoteActions } from '../Store/cartNotes';
import { FlexLandingActions } from '../Store/flexLanding';
import { NavigationActions } from '../Store/navigation';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { PaymentActions } from '../Store/payment';
import { PaymentLogActions } from '../Store/paymentLog';
import { getCartNote } from '../Store/purchase';
import { QuoFlexActions } from '../Store/quoFlex';

const { setFlexProps } = QuoFlexActions;
const county = { code: 'BS3', name: 'Sector 3' };
const delivery = { firstName: 'Vlad', lastName: 'Neagu', addressLine: 'Str. Lungă 1', city: 'București', county };

const opened = jest.fn();
let screen = '';
beforeEach(() => {
  opened.mockReset();
  screen = 'QuoFlexProductScreen';
  mockNavigator(opened, () => screen);
});

const PLANS = [{ name: 'Flex 9', salePrice: { amount: 9 } }];
const CONFIRMATION = 'get /bl/api/cart';
const IN_CART = { [CONFIRMATION]: primeSuccess({ orderItems: PLANS }) };
const CARD = { token: 'T1', tokenId: 'ID1' };
function createOrderStore(card: typeof CARD | null) {
  const store = createStore();
  store.dispatch(PaymentActions.getCardsSuccess({ cards: card ? [card] : [] }));
  signIn({ webUser: { username: 'vlad' } });
  store.dispatch(CartNoteActions.noteCart('vlad', { for: 'Flex' }));
  store.dispatch(setFlexProps('cartItems', PLANS));
  store.dispatch(setFlexProps('selectedFlexOffer', PLANS[0]));
  store.dispatch(setFlexProps('flowType', 'ACQ_PRIME'));
  store.dispatch(setFlexProps('shippingAddress', { ...delivery, shippingMsisdn: '0700100107' }));
  return store;
}
const order = QuoFlexActions.checkoutFlexAttempt({ email: 'vlad@example.ro', agreeTermsAndConditions: true });
const CHECKOUT = 'post /bl/api/cart/checkout';
const REMOVE = 'delete /bl/api/cart';
const ADD = 'post /bl/api/cart/item';

/** Orders a plan, and returns when the response to this request is pending. */
async function orderSlowly(pendingCall = CHECKOUT, responses = {}) {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({ ...IN_CART, ...responses, [pendingCall]: pending });
  const store = createOrderStore(CARD);
  store.dispatch(order);
  await waitFor(() => expect(calls.at(-1)?.call).toBe(pendingCall));
  return { store, calls, respond };
}

const bankResponse = {
  payuResponse: { url3DS: 'https://bank', successUrl: 'https://done' },
  order: { orderNumber: 'F1' },
};
const form = { payuResponse: { url3DS: '', htmlForm: '<p>' } };
test.each([
  ['a saved card', CARD, primeSuccess({ payuResponse: { url3DS: '' } }), 'QuoFlexOrderSuccessScreen'],
  ['an empty response', CARD, primeSuccess(), 'QuoFlexOrderSuccessScreen'],
  ['a saved card that the bank has to confirm', CARD, primeSuccess(bankResponse), 'QuoFlexPayWithNewCardScreen'],
  ['a new card', null, primeSuccess(form), 'QuoFlexPayWithNewCardScreen'],
  ['no page to enter a new card', null, primeSuccess({}), 'checkoutFlexError'],
  ['an active plan', CARD, { errorCode: 'prime_already_set' }, 'checkoutFlexAlreadyActivated'],
  [
    'another order and insufficient funds',
    CARD,
    { errorCode: 'client_has_another_order', warningCode: 'insufficient_funds' },
    'checkoutFlexAlreadyActivated',
  ],
  ['insufficient funds', CARD, { errorCode: 'payment', warningCode: 'insufficient_funds' }, 'checkoutFlexNoFunds'],
  ['no response', CARD, undefined, 'checkoutFlexError'],
  ['an outage', CARD, httpError(502, ''), 'checkoutFlexError'],
])('sends an order once and shows the outcome: %s', async (result, card, response, outcome) => {
  jest.spyOn(console, 'error').mockImplementation();
  const calls = mockApi({ ...IN_CART, [CHECKOUT]: response });
  const store = createOrderStore(card);
  store.dispatch(order);
  store.dispatch(order);
  await waitFor(() => expect(store.getState().cart.isOrdering).toBe(false));
  const { isModalVisible, modalContent, isOutcomeUnknown } = store.getState().quoFlex;
  expect(isOutcomeUnknown).toBe(['no response', 'an outage'].includes(result)); // the card may have been charged
  expect([...opened.mock.calls.flat(), ...(isModalVisible ? [modalContent] : [])]).toEqual([outcome]);
  expect(calls.filter(({ call }) => call === CHECKOUT)).toHaveLength(1);
});

test('sends no order if the system stops the app before that, and the user returns hours later', async () => {
  const { store, calls, respond } = await orderSlowly(CONFIRMATION, { [CHECKOUT]: primeSuccess({}) });
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * 3_600_000);
  respond(primeSuccess({ orderItems: PLANS }));
  await waitFor(() => expect(store.getState().quoFlex.modalContent).toBe('checkoutFlexError'));
  expect(calls.map(({ call }) => call)).not.toContain(CHECKOUT);
});

const ORDER = {
  flowType: 'ACQ_PRIME',
  emailAddress: 'vlad@example.ro',
  primeFlag: false,
  agreeTermsAndConditions: true,
  cardPayment: true,
  mobileApp: true,
};
const DELIVERY = {
  shippingMsisdn: '0700100107',
  shippingContactPerson: 'Vlad Neagu',
  shippingAddress: { addressLine: 'Str. Lungă 1', county: { code: 'BS3' }, city: 'București', country: 'RO' },
};
const SAVED = { cardToken: 'ID1', saveCard: false, ...PAYU_BROWSER_PROPS };
const NEW = { cardToken: null, saveCard: true };
test.each([
  ['a new number, a saved card', CARD, 'ACQ_PRIME', {}, false, { ...SAVED, ...DELIVERY }],
  [
    'with a free month',
    null,
    'ACQ_PRIME',
    { flexOneMonthFreeIsVisible: true },
    false,
    { ...NEW, ...DELIVERY, primeFreeTrial: true },
  ],
  [
    'no free month for existing users',
    null,
    'ACQ_PRIME',
    { flexOneMonthFreeIsVisible: true },
    true,
    { ...NEW, ...DELIVERY, primeFreeTrial: false },
  ],
  ['the current number', null, 'PRE2_PRIME', {}, false, { ...NEW, flowType: 'PRE2_PRIME' }],
] as const)('sends the order’s data: %s', async (_, card, flowType, switches, primeOrder, body) => {
  const calls = mockApi({ ...IN_CART, [CHECKOUT]: primeSuccess(form) });
  const store = createOrderStore(card);
  store.dispatch(setFlexProps('flowType', flowType));
  store.dispatch(setFlexProps('primeOrder', primeOrder));
  store.dispatch(FlexLandingActions.getQuoFlexLandingSuccess(switches));
  store.dispatch(order);
  await waitFor(() => expect(opened).toHaveBeenCalled());
  expect(calls.at(-1)?.body).toEqual(JSON.parse(JSON.stringify({ ...ORDER, ...body })));
});

test('uncovers the app for the bank’s page, and shows the result after it', async () => {
  mockApi({ ...IN_CART, [CHECKOUT]: primeSuccess(bankResponse) });
  const store = createOrderStore(CARD);
  store.dispatch(order);
  await waitFor(() => expect(opened).toHaveBeenCalledWith('QuoFlexPayWithNewCardScreen'));
  expect(store.getState().cart.isOrdering).toBe(false);
  store.dispatch(PaymentLogActions.leaveBank('https://bank', 'done'));
  expect(opened).toHaveBeenLastCalledWith('QuoFlexOrderSuccessScreen');
});

test.each([
  ['has been replaced by a phone', [{ category: 'telefoane', name: 'Brisa 7' }]],
  ['has another price', [{ ...PLANS[0], salePrice: { amount: 12 } }]],
  ['has been removed', []],
])('orders nothing if the plan %s on another phone', async (_, orderItems) => {
  const calls = mockApi({ [CONFIRMATION]: primeSuccess({ orderItems }), [CHECKOUT]: primeSuccess({}) });
  const store = createOrderStore(CARD);
  store.dispatch(order);
  await waitFor(() => expect(store.getState().cart.isOrdering).toBe(false));
  expect(store.getState().cart.orderWarning).toBe('cartChanged');
  expect(calls.map(({ call }) => call)).not.toContain(CHECKOUT);
});

test('shows on the dashboard why an order has failed if the host has closed the app’s view', async () => {
  const { store, respond } = await orderSlowly();
  store.dispatch(NavigationActions.setCurrentRoute(null));
  await respond({ errorCode: 'payment', warningCode: 'insufficient_funds' });
  expect(store.getState().cart.isOrdering).toBe(true);
  screen = 'DashboardScreen';
  store.dispatch(NavigationActions.setCurrentRoute(screen));
  expect(store.getState().alert.messageLabel).toMatch(/^Flex 9: Fonduri insuficiente!/);
  expect(store.getState()).toMatchObject({ cart: { isOrdering: false }, quoFlex: { isModalVisible: false } });
});

test.each([
  ['success', { errorCode: 'no_cart' }, primeSuccess({}), [REMOVE, ADD], 'QuoFlexCartScreen'],
  ['the cart can’t be emptied', httpError(503, ''), primeSuccess({}), [REMOVE], 'ScaErrorScreen'],
  ['declined', {}, { errorCode: 'sku' }, [REMOVE, ADD], undefined],
])('replaces the cart with a plan: %s', async (_, removeResponse, addResponse, expected, nextScreen) => {
  const calls = mockApi({ [REMOVE]: removeResponse, [ADD]: addResponse });
  const store = createStore();
  store.dispatch(setFlexProps('cartItems', [{ name: 'Flex 7' }]));
  store.dispatch(QuoFlexActions.addToCartFlexAttempt({ skuId: 9, flowType: 'ACQ_PRIME' }));
  await waitFor(() => expect(store.getState().quoFlex.loading).toBe(false));
  expect(calls.map(({ call }) => call)).toEqual(expected);
  expect(opened.mock.calls.map(([name]) => name)).toEqual(nextScreen ? [nextScreen] : []);
  const isAdded = nextScreen === 'QuoFlexCartScreen';
  expect(store.getState()).toMatchObject({
    alert: isAdded ? {} : { type: 'danger', allowedRoutes: ['QuoFlexProductScreen'] },
    quoFlex: { cartItems: expected.length > 1 ? [] : [{ name: 'Flex 7' }] },
  });
});

const ELIGIBILITY = 'get /ppb/api/eia/eligibility';
const keepNumber = OfferInAdvanceActions.checkOfferEligibilityAttempt({
  type: 'QuoFlex',
  data: { skuId: 9, flowType: 'PRE2_PRIME' },
});
const takeNewNumber = QuoFlexActions.addToCartFlexAttempt({ skuId: 9, flowType: 'ACQ_PRIME' });

test.each([
  ['a new number, after their own', keepNumber, ELIGIBILITY, takeNewNumber, ['ACQ_PRIME']],
  ['their own number, after a new one', takeNewNumber, ADD, keepNumber, ['ACQ_PRIME', 'PRE2_PRIME']],
])('adds a plan last for the number that the user chose last: %s', async (_, first, pendingCall, second, flowTypes) => {
  const { pending, respond } = createPendingResponse();
  const responses: Record<string, unknown> = {
    [REMOVE]: primeSuccess({}),
    [ADD]: primeSuccess({}),
    [ELIGIBILITY]: primeSuccess({ value: 2 }), // owes nothing
    [pendingCall]: pending,
  };
  const calls = mockApi(responses);
  const store = createStore();
  store.dispatch(first);
  await waitFor(() => expect(calls.at(-1)?.call).toBe(pendingCall));
  responses[pendingCall] = primeSuccess({ value: 2 });
  const sent = calls.length;
  store.dispatch(second);
  await flushPromises();
  // The cart isn't emptied before the first plan is in it.
  if (pendingCall === ADD) expect(calls.slice(sent).map(({ call }) => call)).toEqual([ELIGIBILITY]);
  respond(primeSuccess({ value: 2 }));
  await waitFor(() => expect(opened.mock.calls).toEqual([['QuoFlexCartScreen']]));
  const additions = calls.filter(({ call }) => call === ADD);
  expect(additions.map(({ body }) => body)).toEqual(flowTypes.map((flowType) => ({ skuId: 9, flowType })));
  expect(calls.slice(-2).map(({ call }) => call)).toEqual([REMOVE, ADD]);
  expect(store.getState().quoFlex.loading).toBe(false);
});

test('uncovers the plan when another credit check replaces the one for Flex', async () => {
  mockApi({ [ELIGIBILITY]: NO_RESPONSE });
  const store = createStore();
  store.dispatch(keepNumber);
  store.dispatch(setFlexProps('loading', true));
  store.dispatch(OfferInAdvanceActions.checkOfferEligibilityAttempt());
  await waitFor(() => expect(store.getState().quoFlex.loading).toBe(false));
});

const portIn = { actualOperator: 'DIGI', clientOperatorCode: '7', simSerialNumber: '' };
test.each([
  ['the plan', ADD, QuoFlexActions.addToCartFlexAttempt({ skuId: 9 })],
  [
    'the ported number',
    'post /oidc/api/user/continueOnboarding',
    QuoFlexActions.continueOnBoardingAttempt({
      ...portIn,
      migratedNumberType: 'POSTPAY',
      boardingFlow: 'PORTIN_PRIME',
      navigationScreen: 'QuoFlexCollectDataScreen',
    }),
  ],
])('doesn’t navigate if the user goes back before %s is accepted', async (_, call, action) => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({ [REMOVE]: primeSuccess({}), [call]: pending });
  const store = createStore();
  store.dispatch(action);
  await waitFor(() => expect(calls.at(-1)?.call).toBe(call));
  screen = 'QuoFlexListScreen';
  respond(primeSuccess({}));
  await waitFor(() => expect(store.getState().quoFlex.loading).toBe(false));
  expect(opened).not.toHaveBeenCalled();
});

test('replaces a phone from the shop whose addition is still running', async () => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({
    [REMOVE]: () => (calls.length === 1 ? pending() : {}),
    [ADD]: primeSuccess({ orderItems: [] }),
    'get /bl/api/cart': primeSuccess({ orderItems: [] }),
  });
  const store = createStore();
  store.dispatch(CartActions.addToCartPhoneOnlyAttempt('PHONE'));
  await waitFor(() => expect(calls).toHaveLength(1));
  store.dispatch(takeNewNumber);
  respond({});
  await waitFor(() => expect(calls.filter(({ call }) => call === ADD)).toHaveLength(2));
  expect(calls.slice(0, 4).map(({ call }) => call)).toEqual([REMOVE, ADD, REMOVE, ADD]);
  expect(calls[3].body).toMatchObject({ skuId: 9 });
});

test('keeps the note about a phone from the shop when the response for an earlier plan is lost much later', async () => {
  const { pending, respond } = createPendingResponse();
  const cart = primeSuccess({ orderItems: [{ category: 'phone', name: 'Telefon' }] });
  const responses: Record<string, unknown> = {
    ...{ [REMOVE]: primeSuccess({}), 'get /bl/api/cart': cart },
    [ADD]: pending,
  };
  const calls = mockApi(responses);
  jest.useFakeTimers();
  const store = createStore();
  signIn({ webUser: { username: 'vlad' } });
  store.dispatch(takeNewNumber);
  await jest.advanceTimersByTimeAsync(100);
  responses[ADD] = cart;
  store.dispatch(CartActions.addToCartPhoneOnlyAttempt('PHONE'));
  await jest.advanceTimersByTimeAsync(15_000); // no longer waits for the plan
  respond(undefined);
  await jest.advanceTimersByTimeAsync(100);
  expect(calls.filter(({ call }) => call === ADD)).toHaveLength(2);
  expect(getCartNote(store.getState())?.for).toBe('own number');
});
