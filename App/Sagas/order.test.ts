import { waitFor } from '@testing-library/react-native';
import { createPendingResponse, httpError, mockApi, primeSuccess, WHILE_VERIFYING } from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { signIn } from '../../test/signIn';
import { orderTexts } from '../Localisation/orderTexts';
import { PAYU_BROWSER_PROPS } from '../Services/payment';
import { createStore } from '../Shell/createStore';
import { AuthActions } from '../Store/auth';
import { CartActions, SHOP_ORDER_KEY } from '../Store/cart';
import { CartNoteActions } from '../Store/cartNotes';
import { FlowActions } from '../Store/flow';
import { NavigationActions } from '../Store/navigation';
import { PaymentActions } from '../Store/payment';
import { getPaymentStatus, PaymentLogActions, restorePayments } from '../Store/paymentLog';
import { ProfileActions } from '../Store/profile';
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
  const getStatus = () => getPaymentStatus(store.getState().paymentLog, SHOP_ORDER_KEY);
  expect(getStatus()).toBe('unanswered');
  store.dispatch(interruption);
  store.dispatch(PaymentLogActions.leaveBank('https://bank', 'unanswered')); // the page's component is unmounted
  store.dispatch(NavigationActions.setCurrentRoute('DashboardScreen'));
  signIn({ webUser: { username: 'ana' } });
  expect(getStatus()).toBe(status);
});

test('asks to check the card payment if the system ends the app on the bank’s page, even hours later', async () => {
  mockApi({ ...RESPONSES, [CHECKOUT]: primeSuccess(bankPageResponse) });
  const store = buyer();
  store.dispatch(NavigationActions.setCurrentRoute('OrderSummaryScreen'));
  store.dispatch(savedCard);
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(opened).toEqual(['NewCardScreen']));
  const { paymentLog } = store.getState();
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * 3_600_000);
  expect(getPaymentStatus(restorePayments(paymentLog), SHOP_ORDER_KEY)).toBe('unanswered');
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
  await waitFor(() => expect(store.getState().cart.isOrdering).toBe(false), WHILE_VERIFYING);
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

const VOUCHER = 'delete /bl/api/cart/promoCode/A';
test.each([
  [
    'the order can’t be looked for',
    { [VOUCHER]: primeSuccess({}), [PROCESSING]: httpError(502, '') },
    'OrderErrorScreen',
  ],
  [
    'a request from before the tap fails',
    {
      [VOUCHER]: () => new Promise((resolve) => setTimeout(resolve, 1000, httpError(502, ''))),
      [CHECKOUT]: primeSuccess({}),
    },
    'OrderConfirmationScreen',
  ],
])('shows no outage instead of the result because %s', async (_, responses, screen) => {
  jest.useFakeTimers();
  mockApi({ ...RESPONSES, ...responses });
  const store = buyer();
  store.dispatch(CartActions.deleteVoucherAndRefreshCartAttempt('A'));
  await jest.advanceTimersByTimeAsync(500);
  store.dispatch(CartActions.checkoutAttempt(true));
  await jest.advanceTimersByTimeAsync(11_000);
  expect(opened).toEqual([screen]);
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

test.each([
  ['the price has changed', { ...RESPONSES, [CART]: primeSuccess(phone(280)) }, 'cartChanged', phone(280)],
  ['the instalment has changed', { ...RESPONSES, [CART]: primeSuccess(phone(212, 20)) }, 'cartChanged', phone(212, 20)],
  ['the cart is empty', { ...RESPONSES, [CART]: primeSuccess() }, 'cartChanged', { orderItems: [] }],
  ['the cart can’t be loaded', { [ONBOARDING]: primeSuccess() }, 'notSent', phone()],
  ['digital sales is down', { ...RESPONSES, [CART]: httpError(502, '') }, 'notSent', phone()],
  ['the contract is declined', { ...RESPONSES, [ONBOARDING]: httpError(500, {}) }, 'notSent', phone()],
])('orders nothing and stays on the summary if %s', async (_, table, orderWarning, { orderItems }) => {
  const calls = mockApi({ ...table, [CHECKOUT]: primeSuccess({}) });
  const store = buyer();
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(store.getState().cart).toMatchObject({ isOrdering: false, orderWarning, orderItems }));
  expect(calls.map(({ call }) => call)).not.toContain(CHECKOUT);
  expect(opened).toEqual([]);
});

test('keeps saying that nothing was ordered if digital sales reports an outage only after 30 seconds', async () => {
  jest.useFakeTimers();
  const { pending, respond } = createPendingResponse();
  mockApi({ ...RESPONSES, [CART]: pending });
  const store = buyer();
  store.dispatch(CartActions.checkoutAttempt(true));
  await jest.advanceTimersByTimeAsync(31_000);
  await respond(httpError(502, ''));
  expect(store.getState().cart).toMatchObject({ isOrdering: false, orderWarning: 'notSent' });
  expect(opened).toEqual([]);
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

test('sends what the user has seen, even if other data loads after the tap', async () => {
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({ ...RESPONSES, [CART]: pending, [CHECKOUT]: primeSuccess({}) });
  const store = buyer();
  store.dispatch(ProfileActions.saveShippingAddressInfo(HOME));
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(calls.at(-1)?.call).toBe(CART));
  store.dispatch(ProfileActions.saveShippingAddressInfo({ ...HOME, addressLine: 'Str. Scurtă 3' }));
  store.dispatch(savedCard);
  respond(primeSuccess(phone()));
  await waitFor(() => expect(opened).toHaveLength(1));
  const order = calls.find(({ call }) => call === CHECKOUT)?.body;
  expect(order).toMatchObject({ shippingAddress: { addressLine: HOME.addressLine }, cardToken: null });
});

test.each([
  ['the price changes', phone(222), 20_000, 'cartChanged'],
  ['the price stays the same', phone(), 20_000, null],
  ['the removal takes too long', phone(), 40_000, 'notSent'],
])(
  'waits for a voucher that is being removed at the tap, and then orders only what the user saw: %s',
  async (...row) => {
    const [, cart, delay, orderWarning] = row;
    jest.useFakeTimers();
    const calls = mockApi({
      ...RESPONSES,
      [VOUCHER]: () => new Promise((resolve) => setTimeout(resolve, delay, primeSuccess({}))),
      [CART]: primeSuccess(cart),
      [CHECKOUT]: primeSuccess({}),
    });
    const store = buyer();
    store.dispatch(CartActions.deleteVoucherAndRefreshCartAttempt('A'));
    store.dispatch(CartActions.checkoutAttempt(true));
    await jest.advanceTimersByTimeAsync(19_000);
    expect(store.getState().cart.isOrdering).toBe(true);
    expect(calls.map(({ call }) => call)).not.toContain(CHECKOUT);
    await jest.advanceTimersByTimeAsync(12_000);
    expect(store.getState().cart).toMatchObject({ isOrdering: false, orderWarning });
    await jest.advanceTimersByTimeAsync(60_000);
    expect(calls.some(({ call }) => call === CHECKOUT)).toBe(orderWarning === null);
  },
);

test.each([
  ['the confirmation', phone(), primeSuccess({}), ['OrderConfirmationScreen'], ''],
  ['the bank’s page', phone(), primeSuccess(bankPageResponse), ['NewCardScreen'], ''],
  ['an error', phone(), { errorCode: 'stock' }, ['OrderErrorScreen'], ''],
  ['that the cart has changed', phone(280), undefined, [], orderTexts.cartChanged],
])('shows the outcome in the next view if the host closes the app’s view: %s', async (...row) => {
  const [, cart, response, screens, alert] = row;
  const { pending, respond } = createPendingResponse();
  const calls = mockApi({ ...RESPONSES, [CART]: pending, [CHECKOUT]: response });
  const store = buyer();
  const { setCurrentRoute } = NavigationActions;
  store.dispatch(savedCard);
  store.dispatch(setCurrentRoute('OrderSummaryScreen'));
  store.dispatch(CartActions.checkoutAttempt(true));
  await waitFor(() => expect(calls.at(-1)?.call).toBe(CART));
  store.dispatch(setCurrentRoute(null));
  await respond(primeSuccess(cart));
  store.dispatch(setCurrentRoute('WelcomeScreen'));
  expect(store.getState()).toMatchObject({ cart: { isOrdering: true }, alert: { messageLabel: '' } });
  expect(opened).toEqual([]);
  store.dispatch(setCurrentRoute('DashboardScreen'));
  expect(opened).toEqual(screens);
  expect(store.getState()).toMatchObject({ alert: { messageLabel: alert } });
  expect(store.getState().cart.isOrdering).toBe(false);
});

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
