import { waitFor } from '@testing-library/react-native';
import {
  createPendingResponse,
  flushPromises,
  httpError,
  mockApi,
  NO_RESPONSE,
  primeSuccess,
  WHILE_VERIFYING,
} from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { signIn } from '../../test/signIn';
import { orderTexts } from '../Localisation/orderTexts';
import { PAYU_BROWSER_PROPS } from '../Services/payment';
import { createStore } from '../Shell/createStore';
import { AlertActions } from '../Store/alert';
import { AuthActions } from '../Store/auth';
import { CartActions, SHOP_ORDER_KEY } from '../Store/cart';
import { CartNoteActions } from '../Store/cartNotes';
import { FlowActions } from '../Store/flow';
import { NavigationActions } from '../Store/navigation';
import { PaymentActions } from '../Store/payment';
import { getPaymentStatus, PaymentLogActions } from '../Store/paymentLog';
import { ProfileActions } from '../Store/profile';
import { QuoFlexActions } from '../Store/quoFlex';
import { UploadActions } from '../Store/upload';

const opened: string[] = [];
beforeEach(() => {
  opened.length = 0;
  mockNavigator((name) => opened.push(name));
});

const CHECKOUT = 'post /bl/api/cart/checkout';
const CART = 'get /bl/api/cart';
const PROCESSING = 'get /bl/api/hasProcessingOrders';
const ONBOARDING = 'post /oidc/api/user/continueOnboarding';
const phone = (advance = 212, instalment = 15) => ({
  orderItems: [
    { category: 'telefoane', name: 'Brisa 7', totalPrice: { amount: advance } },
    { category: 'rata', salePrice: { amount: instalment } },
  ],
});
const RESPONSES = { [CART]: primeSuccess(phone()), [ONBOARDING]: primeSuccess() };

function buyer() {
  const store = createStore();
  store.dispatch(CartActions.refreshCartSuccess(phone()));
  return store;
}
const CARD = { token: 'T1', tokenId: 'ID1' };
const { setIsCashOnDelivery, setSaveCard, getCardsSuccess } = PaymentActions;
const savedCard = getCardsSuccess({ cards: [CARD] });
const newCard = getCardsSuccess({ cards: [] });

const HOME = { addressLine: 'Str. Lungă 1', city: 'Dej', county: { code: 'CJ', name: 'Cluj' } };
const BY_CARD = { cardPayment: true, cardToken: null, saveCard: false };
const bankPageResponse = { payuResponse: { url3DS: 'https://bank' }, order: { orderNumber: 71 } };

test.each([
  [
    'a saved card',
    [savedCard],
    primeSuccess({}),
    { cardToken: 'ID1', ...PAYU_BROWSER_PROPS },
    'OrderConfirmationScreen',
  ],
  [
    'a saved card that the bank has to confirm',
    [savedCard],
    primeSuccess(bankPageResponse),
    { cardToken: 'ID1', ...PAYU_BROWSER_PROPS },
    'NewCardScreen',
  ],
  ['a new card', [newCard], primeSuccess({}), {}, 'NewCardScreen'],
  ['a new card, which is saved', [newCard, setSaveCard(true)], primeSuccess({}), { saveCard: true }, 'NewCardScreen'],
  ['cash', [setIsCashOnDelivery(true)], primeSuccess(), { cardPayment: false }, 'OrderConfirmationScreen'],
  [
    'cash, before the cards load',
    [setIsCashOnDelivery(true), savedCard],
    primeSuccess(),
    { cardPayment: false },
    'OrderConfirmationScreen',
  ],
  [
    'cash, without saved cards',
    [setIsCashOnDelivery(true), newCard],
    primeSuccess(),
    { cardPayment: false },
    'OrderConfirmationScreen',
  ],
  ['declined', [savedCard], { errorCode: 'stock' }, { cardToken: 'ID1', ...PAYU_BROWSER_PROPS }, 'OrderErrorScreen'],
])('sends an order once, with the selected payment: %s', async (_, choices, response, payment, screen) => {
  const calls = mockApi({ ...RESPONSES, [CHECKOUT]: response });
  const store = buyer();
  store.dispatch(ProfileActions.saveMsisdn('40700100104'));
  store.dispatch(ProfileActions.saveShippingAddressInfo({ ...HOME, firstName: 'Andrei', lastName: 'Popescu' }));
  for (const action of choices) store.dispatch(action);
  store.dispatch(CartActions.checkoutAttempt(true));
  store.dispatch(CartActions.checkoutAttempt(true));
  store.dispatch(NavigationActions.setCurrentRoute('ShoppingCartScreen')); // the user has opened another screen
  await waitFor(() => expect(opened).toEqual([screen]));
  const state = screen === 'OrderErrorScreen' ? 'not sent' : 'placed';
  const charge = screen === 'NewCardScreen' ? (choices[0] === newCard ? 'not made' : 'pending') : undefined;
  expect(store.getState().cart.order).toMatchObject({ state });
  expect(store.getState().cart.order?.charge).toBe(charge);
  expect(calls.filter(({ call }) => call !== PROCESSING)).toEqual([
    { call: ONBOARDING, body: { flowType: 'RET', msisdn: '40700100104' } },
    { call: CART },
    {
      call: CHECKOUT,
      body: {
        shippingAddress: { ...HOME, county: { code: 'CJ' }, country: 'RO' },
        shippingContactPerson: 'Andrei Popescu',
        shippingMsisdn: '40700100104',
        agreeTermsAndConditions: true,
        mobileApp: true,
        ...BY_CARD,
        ...payment,
      },
    },
  ]);
});

test.each([
  ['has seen its confirmation', NavigationActions.setCurrentRoute('OrderConfirmationScreen'), 'done'],
  ['has paid, even if the host then closes the app', PaymentLogActions.leaveBank('https://bank', 'done'), 'done'],
  ['returns after the host has closed the app', NavigationActions.setCurrentRoute('WelcomeScreen'), 'unanswered'],
  ['signs in again', AuthActions.userLogoutSuccess(), 'unanswered'],
])('remembers an order whose bank page was open until the user %s', async (_, interruption, status) => {
  mockApi({ ...RESPONSES, [CHECKOUT]: primeSuccess(bankPageResponse) });
  const store = buyer();
  signIn({ webUser: { username: 'ana' } });
  store.dispatch(NavigationActions.setCurrentRoute('OrderSummaryScreen'));
  store.dispatch(savedCard);
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(opened).toEqual(['NewCardScreen']));
  const getStatus = () => getPaymentStatus(store.getState().payments, SHOP_ORDER_KEY);
  expect(getStatus()).toBe('unanswered');
  store.dispatch(interruption);
  store.dispatch(PaymentLogActions.leaveBank('https://bank', 'unanswered')); // the page's component is unmounted
  store.dispatch(NavigationActions.setCurrentRoute('DashboardScreen'));
  signIn({ webUser: { username: 'ana' } });
  expect(getStatus()).toBe(status);
});

test.each([
  ['sends an order although the connection is slow', 2, 'OrderConfirmationScreen'],
  ['sends no order if the system stops the app before that, and the user returns hours later', 120, 'OrderErrorScreen'],
])('%s', async (_, passedMinutes, screen) => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({ ...RESPONSES, [CART]: pending, [CHECKOUT]: primeSuccess({}) });
  const store = buyer();
  store.dispatch(savedCard);
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(calls.at(-1)?.call).toBe(CART));
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + passedMinutes * 60_000);
  respond(primeSuccess(phone()));
  await waitFor(() => expect(opened).toEqual([screen]));
  expect(calls.some(({ call }) => call === CHECKOUT)).toBe(screen === 'OrderConfirmationScreen');
});

test.each([
  ['no response', RESPONSES, 'unknown'],
  ['declined', { ...RESPONSES, [CHECKOUT]: httpError(400, { errorCode: 'cart_empty' }) }, false],
])('blocks another order only while the first may exist: %s', async (_, table, processingOrders) => {
  jest.useFakeTimers();
  mockApi(table);
  const store = buyer();
  const checkProcessingOrders = () => store.dispatch(CartActions.checkProcessingOrdersAttempt());
  const waitUntilChecked = () => waitFor(() => expect(store.getState().cart.isCheckingOrders).toBe(false));
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(store.getState().cart.order?.state).not.toBe('sending'), WHILE_VERIFYING);
  checkProcessingOrders();
  await waitUntilChecked();
  expect(store.getState().cart.processingOrders).toBe(processingOrders);
  mockApi({ [PROCESSING]: primeSuccess(false) });
  checkProcessingOrders();
  await waitUntilChecked();
  expect(store.getState().cart.processingOrders).toBe(false);
});

const { checkProcessingOrdersSuccess, checkProcessingOrdersError } = CartActions;
test.each([
  [
    'an order is being processed',
    checkProcessingOrdersSuccess(false),
    setIsCashOnDelivery(true),
    'OrderConfirmationScreen',
  ],
  [
    'an order is being processed, but the card may not be charged',
    checkProcessingOrdersSuccess(false),
    savedCard,
    'OrderConfirmationScreen',
  ],
  ['it may be an earlier order', checkProcessingOrdersError('the check has failed'), savedCard, 'OrderErrorScreen'],
])('looks for the order after a lost response: %s', async (_, previousCheck, payment, screen) => {
  const calls = mockApi({ ...RESPONSES, [PROCESSING]: primeSuccess(true) });
  const store = buyer();
  store.dispatch(previousCheck);
  store.dispatch(payment);
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(opened).toEqual([screen]));
  const isDoneByCard = payment === savedCard && screen === 'OrderConfirmationScreen';
  expect(store.getState().cart.order?.charge).toBe(isDoneByCard ? 'pending' : undefined);
  expect(calls.filter(({ call }) => call === CHECKOUT)).toHaveLength(1);
});

test('shows no outage instead of the result because the order can’t be looked for', async () => {
  jest.useFakeTimers();
  mockApi({ ...RESPONSES, [PROCESSING]: httpError(502, '') });
  buyer().dispatch(CartActions.checkoutAttempt(true));
  await jest.advanceTimersByTimeAsync(11_000);
  expect(opened).toEqual(['OrderErrorScreen']);
});

test('sends the contract type with an order that contains only a plan', async () => {
  const plan = { orderItems: [{ category: 'serviciiDigital' }] };
  const calls = mockApi({ [CART]: primeSuccess(plan), [ONBOARDING]: primeSuccess(), [CHECKOUT]: primeSuccess({}) });
  const store = createStore();
  signIn({ webUser: { username: 'elena' } });
  store.dispatch(FlowActions.setAppFlow('PrepaidUser'));
  store.dispatch(CartActions.refreshCartSuccess(plan));
  store.dispatch(CartNoteActions.noteCart('elena', { for: 'own number' }));
  store.dispatch(CartActions.checkoutAttempt(true));
  const getOrderBody = () => calls.filter(({ call }) => call === CHECKOUT).at(-1)?.body;
  await waitFor(() => expect(getOrderBody()).toMatchObject({ serviceOnlyFlow: 'MFP' }));
  store.dispatch(CartNoteActions.noteCart('elena', { for: 'new number' }));
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(getOrderBody()).toMatchObject({ serviceOnlyFlow: 'ACQ' }));
  expect(calls.map(({ body }) => (body as { flowType?: string })?.flowType).filter(Boolean)).toEqual(['MFP', 'ACQ']);
});

test('keeps the next cart’s note when a late response to an order arrives', async () => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({ ...RESPONSES, [CHECKOUT]: pending });
  const store = buyer();
  signIn({ webUser: { username: 'ana' } });
  store.dispatch(CartActions.refreshCartSuccess(phone()));
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(calls.at(-1)?.call).toBe(CHECKOUT));
  store.dispatch(CartNoteActions.noteCart('ana', { for: 'new number' }));
  respond(primeSuccess({}));
  await waitFor(() => expect(opened).toHaveLength(1));
  expect(store.getState().cartNotes.notes.ana).toEqual({ for: 'new number' });
});

test.each([
  [
    'the cart has changed',
    { ...RESPONSES, [CART]: primeSuccess(phone(280)) },
    { isChanged: true, orderItems: phone(280).orderItems },
  ],
  ['the monthly instalment has changed', { ...RESPONSES, [CART]: primeSuccess(phone(212, 20)) }, { isChanged: true }],
  ['the cart is empty', { ...RESPONSES, [CART]: primeSuccess() }, { isChanged: true, orderItems: [] }],
  ['the cart can’t be loaded', { [ONBOARDING]: primeSuccess() }, { orderItems: phone().orderItems }],
  ['the contract is declined', { ...RESPONSES, [ONBOARDING]: httpError(500, {}) }, { orderItems: phone().orderItems }],
])('orders nothing if %s', async (_, table, expected) => {
  const calls = mockApi({ ...table, [CHECKOUT]: primeSuccess({}) });
  const store = buyer();
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(store.getState().cart.order?.state).toBe('not sent'));
  expect(store.getState().cart).toMatchObject(expected);
  expect(calls.map(({ call }) => call)).not.toContain(CHECKOUT);
  expect(opened).toEqual([]);
});

test.each([
  ['OrderSummaryScreen', ''], // shows it itself
  ['DashboardScreen', orderTexts.cartChanged],
] as const)('tells users once that the cart has changed: on %s', async (screen, alert) => {
  jest.useFakeTimers();
  mockApi({ ...RESPONSES, [CART]: primeSuccess(phone(280)) });
  const store = buyer();
  store.dispatch(NavigationActions.setCurrentRoute(screen));
  store.dispatch(CartActions.checkoutAttempt(true));
  await jest.advanceTimersByTimeAsync(200);
  expect(store.getState()).toMatchObject({ cart: { order: { state: 'not sent' } }, alert: { messageLabel: alert } });
});

test('orders even if repeating the type of contract fails', async () => {
  const calls = mockApi({ ...RESPONSES, [ONBOARDING]: httpError(503, {}), [CHECKOUT]: primeSuccess({}) });
  const store = buyer();
  store.dispatch(FlowActions.setAnnounced({ flowType: 'RET', msisdn: '', isConfirmed: true }));
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(opened).toEqual(['OrderConfirmationScreen']));
  expect(calls.map(({ call }) => call).slice(0, 3)).toEqual([ONBOARDING, CART, CHECKOUT]);
  expect(store.getState().flow.announced?.isConfirmed).toBe(true);
});

test.each([
  ['has changed the address', ProfileActions.saveShippingAddressInfo({ ...HOME, addressLine: 'Str. Scurtă 3' })],
  ['has changed the payment', setIsCashOnDelivery(true)],
  ['is editing the address', NavigationActions.setCurrentRoute('CollectShippingAddressScreen')],
])('orders nothing if the user %s', async (_, action) => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({
    ...RESPONSES,
    [CART]: pending,
    [CHECKOUT]: primeSuccess({}),
  });
  const store = buyer();
  store.dispatch(ProfileActions.saveShippingAddressInfo(HOME));
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(calls.at(-1)?.call).toBe(CART));
  store.dispatch(action);
  respond(primeSuccess(phone()));
  await waitFor(() => expect(store.getState().alert.messageLabel).toContain('Comanda nu a fost trimisă'));
  expect(calls.map(({ call }) => call)).not.toContain(CHECKOUT);
  expect(store.getState().cart).toMatchObject({ order: { state: 'not sent' }, isChanged: false });
});

const REMOVE = 'delete /bl/api/cart';
const ADD = 'post /bl/api/cart/item';
const addAnotherPhone = CartActions.addToCartPhoneOnlyAttempt(2);

test('orders nothing if another phone is added before the order is sent', async () => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({
    ...RESPONSES,
    [CART]: pending,
    [REMOVE]: {},
    [ADD]: primeSuccess(phone(280)),
  });
  const store = buyer();
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(calls.at(-1)?.call).toBe(CART));
  store.dispatch(addAnotherPhone);
  respond(primeSuccess(phone()));
  await waitFor(() => expect(opened).toEqual(['ShoppingCartScreen']));
  expect(calls.map(({ call }) => call)).not.toContain(CHECKOUT);
  await waitFor(() => expect(store.getState().alert.messageLabel).toContain('Coșul tău s-a schimbat'));
  expect(store.getState().cart.order?.state).toBe('not sent');
});

test.each([
  ['has changed', phone(222), 'not sent'],
  ['is the same', phone(), 'placed'],
])('waits for a voucher that the user removes after the tap, and orders only if the price %s', async (...row) => {
  jest.useFakeTimers();
  const [, cart, state] = row;
  const responses: Record<string, unknown> = {
    ...RESPONSES,
    'delete /bl/api/cart/promoCode/A': NO_RESPONSE,
    [CHECKOUT]: primeSuccess({}),
  };
  const calls = mockApi(responses);
  const store = buyer();
  store.dispatch(CartActions.checkoutAttempt(true));
  store.dispatch(CartActions.deleteVoucherAndRefreshCartAttempt('A'));
  await jest.advanceTimersByTimeAsync(30_000);
  expect(calls.map(({ call }) => call)).not.toContain(CHECKOUT);
  responses[CART] = primeSuccess(cart);
  await jest.advanceTimersByTimeAsync(31_000);
  expect(store.getState().cart.order?.state).toBe(state);
});

test('shows that the price has changed if a voucher is applied after the tap', async () => {
  const { pending, respond } = createPendingResponse();
  mockApi({ ...RESPONSES, [CART]: primeSuccess(phone(222)), 'post /bl/api/cart/promoCode/A': pending });
  const store = buyer();
  store.dispatch(CartActions.applyVoucherAndRefreshCartAttempt('A'));
  store.dispatch(CartActions.checkoutAttempt(true));
  await flushPromises();
  await respond(primeSuccess({}));
  await waitFor(() => expect(store.getState().cart).toMatchObject({ order: { state: 'not sent' }, isChanged: true }));
});

test('opens the bank’s page of an order although another phone was added, which the order doesn’t contain', async () => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({
    ...RESPONSES,
    [CHECKOUT]: pending,
    [REMOVE]: {},
    [ADD]: primeSuccess(phone(280)),
  });
  const store = buyer();
  store.dispatch(savedCard);
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(calls.at(-1)?.call).toBe(CHECKOUT));
  store.dispatch(NavigationActions.setCurrentRoute('ProductDetailsScreen'));
  store.dispatch(addAnotherPhone);
  await flushPromises();
  expect(calls.at(-1)?.call).toBe(CHECKOUT); // otherwise the order could contain the other phone

  respond(primeSuccess(bankPageResponse));
  await waitFor(() => expect(opened).toEqual(['ShoppingCartScreen']));
  store.dispatch(NavigationActions.setCurrentRoute('ShoppingCartScreen'));
  await waitFor(() => expect(opened.at(-1)).toBe('NewCardScreen'));
  expect(store.getState().cart).toMatchObject({
    order: { state: 'placed', charge: 'pending', checkoutSummary: bankPageResponse },
    orderItems: phone(280).orderItems,
  });
});

test('orders nothing if another line is selected after the tap', async () => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({
    ...RESPONSES,
    [CART]: pending,
    [CHECKOUT]: primeSuccess({}),
  });
  const selectLine = (qlPhoneNumber: string) => signIn({ webUser: { username: 'ana' }, legacyRole: { qlPhoneNumber } });
  const store = createStore();
  selectLine('40700100101');
  store.dispatch(CartActions.refreshCartSuccess(phone()));
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(calls.at(-1)?.call).toBe(CART));
  selectLine('40700100102');
  respond(primeSuccess(phone()));
  await waitFor(() => expect(store.getState().alert.allowedRoutes).toContain('DashboardScreen'));
  expect(calls.map(({ call }) => call)).not.toContain(CHECKOUT);
});

test('tells users who have left for a while that no order was sent, once they have read the previous alert', async () => {
  mockApi({ ...RESPONSES, [CART]: undefined });
  const store = createStore();
  store.dispatch(CartActions.refreshCartSuccess(phone()));
  store.dispatch(NavigationActions.setCurrentRoute('RoamingScreen'));
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(store.getState().cart.loading).toBe(false));
  expect(store.getState().alert.messageLabel).toBe('');
  store.dispatch(AlertActions.showAlertMessage({ type: 'success', messageLabel: 'A', allowedRoutes: [] }));
  store.dispatch(NavigationActions.setCurrentRoute('DashboardScreen'));
  expect(store.getState().alert.messageLabel).toBe('A');
  store.dispatch(AlertActions.clearAlertMessage());
  await waitFor(() => expect(store.getState().alert.messageLabel).toMatch(/comanda nu a fost trimisă/));
});

test.each([
  ['hidden by another alert', 'A', 'A', 10_000],
  ['shown', '', orderTexts.notSent, 0],
])(
  'sends the next order while the alert about the previous one is %s, and removes it',
  async (_, other, shown, time) => {
    jest.useFakeTimers();
    const responses: Record<string, unknown> = { ...RESPONSES, [CART]: undefined, [CHECKOUT]: primeSuccess({}) };
    const calls = mockApi(responses);
    const store = buyer();
    const order = async () => {
      store.dispatch(CartActions.checkoutAttempt(true));
      await jest.advanceTimersByTimeAsync(200);
    };
    store.dispatch(AlertActions.showAlertMessage({ type: 'success', messageLabel: other, allowedRoutes: [] }));
    await order();
    expect(store.getState().cart.order?.state).toBe('not sent');
    expect(store.getState().alert.messageLabel).toBe(shown);
    responses[CART] = primeSuccess(phone());
    await order();
    expect(calls.map(({ call }) => call)).toContain(CHECKOUT);
    await jest.advanceTimersByTimeAsync(time);
    expect(store.getState().alert.messageLabel).toBe('');
  },
);

const UPLOAD_URL = 'https://documents.example/1?signature=a';
const bill = (index: number) => ({ encoded: `data:application/pdf;base64,${index}`, fileName: 'f.pdf', index });

test('uploads all documents, and reports the one that fails', async () => {
  const calls = mockApi({
    'get /api/aws/getPresignedUrl?contentType=PNG': primeSuccess(UPLOAD_URL),
    'post /api/aws/upload': primeSuccess('ok'),
  });
  const store = createStore();
  const onFailed = jest.fn();
  const photo = 'data:image/png;base64,AAAA';
  for (const index of [0, 1, 2]) store.dispatch(UploadActions.uploadPdfFileAttempt(bill(index), onFailed));
  store.dispatch(UploadActions.getUploadImageUrlAttempt(photo, onFailed));
  await waitFor(() => expect(onFailed).toHaveBeenCalledTimes(1));
  expect(calls.map(({ body }) => body).filter(Boolean)).toEqual([
    ...[0, 1, 2].map((index) => ({ contentType: 'INVOICE', content: bill(index).encoded, contentIndex: index })),
    { content: photo },
  ]);
  expect(store.getState().alert).toMatchObject({
    messageLabel: 'Ne cerem scuze, operațiunea nu s-a putut realiza.',
    allowedRoutes: ['CollectShippingAddressScreen', 'OrderSummaryScreen'],
  });
  expect(JSON.stringify(store.getState())).not.toContain('base64');
});

test.each([
  ['chosen another one', UploadActions.getUploadImageUrlAttempt('second')],
  ['replaced the purchase', CartActions.addToCartPhoneOnlyAttempt('PHONE')],
])('ignores a slow photo that fails after the user has %s', async (_, nextAction) => {
  const { pending, respond } = createPendingResponse();
  const responses = [pending, () => primeSuccess(UPLOAD_URL)];
  mockApi({
    ...RESPONSES,
    'get /api/aws/getPresignedUrl?contentType=PNG': () => responses.shift()?.(),
    [`put ${UPLOAD_URL}`]: {},
    'delete /bl/api/cart': {},
    'post /bl/api/cart/item': primeSuccess(phone()),
  });
  const store = createStore();
  store.dispatch(UploadActions.getUploadImageUrlAttempt('first'));
  store.dispatch(nextAction);
  store.dispatch(ProfileActions.savePersonalInfoAttempt({}, 'shipping'));
  await waitFor(() => expect(store.getState().personalInformation.loading).toBe(false));
  await respond(undefined);
  expect(store.getState()).toMatchObject({
    alert: { messageLabel: '' },
    personalInformation: { isDocumentMissing: false },
  });
});

const openRenewals = FlowActions.phoneToServiceEntryPoint(false);
const portIn = QuoFlexActions.continueOnBoardingAttempt({
  ...{ boardingFlow: 'PORTIN_PRIME', migratedNumberType: 'PREPAY' },
  ...{ actualOperator: 'DIGI', clientOperatorCode: '', simSerialNumber: '8940' },
});
test.each([
  ['sends no order for a new number if the user opens renewals before that', CART, openRenewals, 'RET'],
  ['keeps the type of contract until the order is sent, if the user opens renewals', CHECKOUT, openRenewals, 'RET'],
  [
    'keeps the type of contract until the order is sent, if they port a number to Flex',
    CHECKOUT,
    portIn,
    'PORTIN_PRIME',
  ],
])('%s', async (_, slowCall, nextPurchase, nextType) => {
  const orderItems = [...phone().orderItems, { category: 'serviciiDigital', name: 'Activ' }];
  const { pending, respond } = createPendingResponse();
  const table: Record<string, unknown> = {
    [CART]: primeSuccess({ orderItems }),
    [ONBOARDING]: primeSuccess(),
    [CHECKOUT]: primeSuccess({}),
  };
  const calls = mockApi({ ...table, [slowCall]: pending });
  const store = createStore();
  signIn({ webUser: { username: 'ana' } });
  store.dispatch(CartActions.refreshCartSuccess({ orderItems }));
  store.dispatch(CartNoteActions.noteCart('ana', { for: 'new number' }));
  store.dispatch(setIsCashOnDelivery(true));
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(calls.at(-1)?.call).toBe(slowCall));
  store.dispatch(QuoFlexActions.setFlexProps('flowType', 'PORTIN_PRIME'));
  store.dispatch(nextPurchase);
  await flushPromises();
  expect(calls.at(-1)?.call).toBe(slowCall === CART ? ONBOARDING : CHECKOUT);
  respond(table[slowCall]);
  await waitFor(() => expect(store.getState().cart.order?.state).toBe(slowCall === CART ? 'not sent' : 'placed'));
  await waitFor(() => expect(calls.filter(({ call }) => call === ONBOARDING)).toHaveLength(2));
  const getName = ({ call, body }: (typeof calls)[number]) => (body as { flowType?: string })?.flowType ?? call;
  expect(calls.map(getName).filter((name) => name !== 'get /bl/api/hasProcessingOrders')).toEqual(
    slowCall === CART ? ['ACQ', CART, nextType] : ['ACQ', CART, CHECKOUT, nextType],
  );
});
