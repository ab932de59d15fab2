import { waitFor } from '@testing-library/react-native';
import { createPendingResponse, flushPromises, httpError, mockApi, primeSuccess } from '../../test/mockApi';
import { mockNavigator } from '../../test/mockNavigator';
import { signIn } from '../../test/signIn';
import { createStore } from '../Shell/createStore';
import { CartActions } from '../Store/cart';
import { FlowActions } from '../Store/flow';
import { ProductDetailsActions } from '../Store/productDetails';
import { getOtherNumberInCart } from '../Store/purchase';
import { QuoFlexActions } from '../Store/quoFlex';

const CART = '/bl/api/cart';
const cartSuccess = (...categories: string[]) =>
  primeSuccess({ orderItems: categories.map((category) => ({ category })) });

const visited: string[] = [];
beforeEach(() => {
  visited.length = 0;
  mockNavigator(
    (name) => visited.push(name),
    () => 'ProductDetailsScreen',
  );
});

/** Returns the store of a user whose cart already contains a phone and a voucher. */
function buyer(role: string, isNewNumber = false) {
  const store = createStore();
  signIn({ webUser: { username: 'ana', phone_number: '40700100101' } });
  store.dispatch(FlowActions.setAppFlow(role));
  store.dispatch(ProductDetailsActions.setIsRequestingNewContractNumber(isNewNumber));
  store.dispatch(CartActions.refreshCartSuccess({ orderItems: [{ category: 'telefoane', name: 'former' }] }));
  store.dispatch(CartActions.setCartProps('voucherCode', 'VARA'));
  return { ...store, cart: () => store.getState().cart, note: () => store.getState().cartNotes.notes.ana };
}

const bundle = { phoneSkuId: 1, serviceSkuId: 2, installmentSkuId: 3 };
const withPlan = CartActions.addToCartAttempt(bundle);
const phoneOnly = CartActions.addToCartPhoneOnlyAttempt(1);
const sim = CartActions.addToCartSimOnlyAttempt(5);
const router = CartActions.addToCartMifiAttempt(1, 2);
const plan = (isNewNumber: boolean) => CartActions.addToCartServiceOnlyAttempt(2, isNewNumber);
const [RET, MFP, MNP] = ['ResSub', 'PrepaidUser', 'nonQLUser'];

const [OWN, NEW] = ['own number', 'new number'];
test.each<[string, Parameters<typeof buyer>, { type: string }, string, object, string]>([
  ['a phone with a plan, renewal', [RET], withPlan, 'items/package', { ...bundle, flowType: 'RET' }, OWN],
  ['a phone with a plan, prepaid', [MFP], withPlan, 'items/package', { ...bundle, flowType: 'MFP' }, OWN],
  ['a phone with a plan, ported number', [MNP], withPlan, 'items/package', { ...bundle, flowType: 'MNP' }, OWN],
  ['a phone with a plan, new number', [MFP, true], withPlan, 'items/package', { ...bundle, flowType: 'ACQ' }, NEW],
  ['a plan', [MNP], plan(false), 'item', { skuId: 2, flowType: 'MNP' }, OWN],
  ['a plan, new number', [RET], plan(true), 'item', { skuId: 2, flowType: 'ACQ' }, NEW],
  ['a phone', [RET, true], phoneOnly, 'item', { skuId: 1 }, OWN],
  ['a SIM card', [MNP, true], sim, 'item', { skuId: 5, flowType: 'MNP' }, OWN],
  ['a router', [RET], router, 'items/package', { phoneSkuId: 1, serviceSkuId: 2 }, OWN],
])('adds to the cart: %s', async (_, buyerOptions, action, path, body, number) => {
  const calls = mockApi({ [`delete ${CART}`]: {}, [`post ${CART}/${path}`]: cartSuccess('sim') });
  const { dispatch, cart, note } = buyer(...buyerOptions);
  dispatch(action);
  await waitFor(() => expect(visited).toEqual(['ShoppingCartScreen']));
  expect(calls).toEqual([
    { call: `delete ${CART}`, body: undefined },
    { call: `post ${CART}/${path}`, body },
  ]);
  expect(cart()).toMatchObject({ orderItems: [{ category: 'sim' }], voucherCode: null, loading: false });
  expect(note()?.for).toBe(number);
});

test.each([
  ['warns about a renewal', withPlan, false, '40700100101'],
  ['warns about a renewal without a phone', plan(false), false, '40700100101'],
  ['doesn’t warn about a contract on a new number', withPlan, true, undefined],
  ['doesn’t warn about a phone alone', phoneOnly, false, undefined],
])('after another line is selected, %s in the cart', async (_, action, isNewNumber, number) => {
  mockApi({
    [`delete ${CART}`]: {},
    [`post ${CART}/item`]: cartSuccess(),
    [`post ${CART}/items/package`]: cartSuccess(),
  });
  const { dispatch, getState } = buyer(RET, isNewNumber);
  dispatch(action);
  await waitFor(() => expect(visited).toEqual(['ShoppingCartScreen']));
  expect(getOtherNumberInCart(getState())).toBeUndefined();
  signIn({ webUser: { username: 'ana', phone_number: '40700100102' } });
  expect(getOtherNumberInCart(getState())).toBe(number);
});

const packageExistsError = { errorCode: 'broadleaf_package_already_exists' };
test.each<[string, { type: string }, Record<string, unknown>, string[], string]>([
  ['declined', withPlan, { [`post ${CART}/items/package`]: packageExistsError }, [], 'Ai deja un produs in cos.'],
  ['no response', phoneOnly, {}, [], ''],
  [
    'declined because the cart was filled on another phone',
    phoneOnly,
    { [`post ${CART}/item`]: packageExistsError },
    ['sim'],
    'Ai deja un produs in cos.',
  ],
  ['the cart can’t be emptied', phoneOnly, { [`delete ${CART}`]: httpError(503, {}) }, ['telefoane'], ''],
])('reloads the cart after an error: %s', async (_, action, table, categoriesAfter, message) => {
  mockApi({ [`delete ${CART}`]: {}, [`get ${CART}`]: cartSuccess(...categoriesAfter), ...table });
  const { dispatch, cart, note, getState } = buyer(RET);
  dispatch(action);
  await waitFor(() => expect(cart().serverError).not.toBeNull());
  expect(note()?.for && note()?.look).toBeUndefined(); // the note of the failed purchase doesn't apply to the cart
  expect(cart().loading).toBe(false);
  expect(cart().orderItems.map(({ category }) => category)).toEqual(categoriesAfter);
  expect(getState().alert.messageLabel).toBe(message);
  expect(visited).not.toContain('ShoppingCartScreen');
});

test.each([
  ['success', {}, [], ''],
  ['an error', httpError(500, {}), ['telefoane'], 'Ne cerem scuze, operațiunea nu s-a putut realiza.'],
])('empties the cart: %s', async (_, response, categoriesAfter, message) => {
  const calls = mockApi({ [`delete ${CART}`]: response, [`get ${CART}`]: cartSuccess(...categoriesAfter) });
  const { dispatch, cart, getState } = buyer(RET);
  dispatch(CartActions.removeFromCart({}));
  expect(visited).toEqual(['back']);
  await waitFor(() => expect(calls).toHaveLength(2));
  await waitFor(() => expect(cart().isRefreshing).toBe(false));
  expect(cart().orderItems).toHaveLength(categoriesAfter.length);
  expect(getState().alert.messageLabel).toBe(message);
});

test.each([
  ['PRIMĂVARA/10', primeSuccess({}), 'PRIMĂVARA/10', ''],
  ['VARA', { errorCode: 'broadleaf_promo_code_max_usages' }, null, 'Ne pare rau, codul de voucher a mai fost folosit'],
  ['IARNA', { errorCode: 'broadleaf_promo_code_expired' }, null, 'Ne pare rau, codul de voucher a expirat'],
  ['?', { errorCode: 'broadleaf_promo_code_invalid' }, null, 'Ne pare rau, codul de voucher este invalid'],
  ['', httpError(404, {}), null, 'Ne pare rau, voucher-ul nu a putut fi aplicat'],
])('sends the voucher "%s" and shows the outcome', async (code, response, appliedCode, message) => {
  mockApi({
    [`post ${CART}/promoCode/${encodeURIComponent(code)}`]: response,
    [`get ${CART}`]: cartSuccess('telefoane'),
  });
  const { dispatch, cart, getState } = buyer(RET);
  dispatch(CartActions.applyVoucherAndRefreshCartAttempt(code));
  await waitFor(() => expect(cart()).toMatchObject({ loadingVoucher: false, isRefreshing: false }));
  expect(cart().voucherCode).toBe(appliedCode);
  expect(getState().alert.messageLabel).toBe(message);
});

const PROMO = `post ${CART}/promoCode/VARA`;
const OFFERS = `get ${CART}/activeOffers`;
test.each([
  ['applied', PROMO, CartActions.applyVoucherAndRefreshCartAttempt('VARA'), {}, null],
  [
    'applied, although the cart can’t be emptied',
    PROMO,
    CartActions.applyVoucherAndRefreshCartAttempt('VARA'),
    undefined,
    'VARA',
  ],
  ['loaded', OFFERS, CartActions.getCartActiveOffersAttempt(), {}, null],
])(
  'ignores a voucher that is %s late, after another purchase was added',
  async (_, call, action, deleted, expected) => {
    jest.useFakeTimers();
    const { pending, respond } = createPendingResponse();
    mockApi({
      [`delete ${CART}`]: deleted,
      [call]: pending,
      [`post ${CART}/item`]: cartSuccess('telefoane'),
    });
    const { dispatch, cart } = buyer(RET);
    dispatch(action);
    await flushPromises();
    dispatch(phoneOnly);
    await jest.advanceTimersByTimeAsync(10_000); // the addition waits no longer for a voucher that is being applied
    expect(cart().loading).toBe(false);
    await respond(primeSuccess([{ offerCode: 'VARA' }]));
    expect(cart()).toMatchObject({ voucherCode: expected, loadingVoucher: false });
  },
);

test('reloads the cart if the response contains no items', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({
    [`delete ${CART}`]: {},
    [`post ${CART}/item`]: primeSuccess({}),
    [`get ${CART}`]: cartSuccess('telefoane'),
  });
  const { dispatch, cart, note } = buyer(RET);
  dispatch(phoneOnly);
  await waitFor(() => expect(visited).toEqual(['ShoppingCartScreen']));
  expect(cart()).toMatchObject({ orderItems: [{ category: 'telefoane' }], failedAddition: null, loading: false });
  expect(note()?.for).toBe(OWN);
});

const activ = { category: 'serviciiDigital', name: 'Activ' };
const brisa = (amount: number) => ({ category: 'telefoane', name: 'Brisa 7', totalPrice: { amount } });
const ADDED = [brisa(230), activ];
test.each([
  ['kept while the cart stays the same', ADDED, [activ, brisa(230)], NEW],
  ['reset after a change on another phone', ADDED, [brisa(230), { ...activ, name: 'Total' }], undefined],
  ['reset if only the price differs, as for another number', ADDED, [brisa(212), activ], undefined],
  ['not stored if the purchase isn’t in the cart', [], ADDED, undefined],
  ['not stored if the cart can’t be loaded', undefined, ADDED, undefined],
])('after a lost response, the note about the cart is %s', async (_, items, laterItems, number) => {
  const reload = items && primeSuccess({ orderItems: items });
  mockApi({ [`delete ${CART}`]: {}, [`get ${CART}`]: reload });
  const { dispatch, cart, note } = buyer(RET, true);
  dispatch(withPlan);
  await waitFor(() => expect(cart().loading).toBe(false));
  expect(visited).toEqual(items?.length ? ['ShoppingCartScreen'] : []);
  mockApi({ [`get ${CART}`]: primeSuccess({ orderItems: laterItems }) });
  dispatch(CartActions.refreshCartAttempt());
  await waitFor(() => expect(cart()).toMatchObject({ isRefreshing: false, orderItems: laterItems }));
  expect(note()?.for).toBe(number);
});

test('shows a purchase that was added on another phone after the user has abandoned a Flex plan', async () => {
  const added = primeSuccess({ orderItems: [{ name: 'Flex 9' }] });
  mockApi({
    [`delete ${CART}`]: {},
    [`post ${CART}/item`]: added,
    [`get ${CART}`]: primeSuccess({ orderItems: ADDED }),
  });
  const { dispatch, cart } = buyer(RET);
  dispatch(QuoFlexActions.addToCartFlexAttempt({ skuId: 9 }));
  await waitFor(() => expect(visited).toEqual(['QuoFlexCartScreen']));
  dispatch(CartActions.refreshCartAttempt());
  await waitFor(() => expect(cart()).toMatchObject({ isRefreshing: false, orderItems: ADDED }));
});

test.each([
  ['keeps the note about the cart if only its price has changed', [brisa(220), activ], NEW],
  ['resets it if another phone was added elsewhere', [{ ...brisa(220), name: 'Nomad One' }, activ], undefined],
])('after a voucher, %s', async (_, laterItems, number) => {
  mockApi({ [`delete ${CART}`]: {}, [`post ${CART}/items/package`]: primeSuccess({ orderItems: ADDED }) });
  const { dispatch, cart, note } = buyer(RET, true);
  dispatch(withPlan);
  await waitFor(() => expect(visited).toEqual(['ShoppingCartScreen']));
  mockApi({ [PROMO]: primeSuccess({}), [`get ${CART}`]: primeSuccess({ orderItems: laterItems }) });
  dispatch(CartActions.applyVoucherAndRefreshCartAttempt('VARA'));
  await waitFor(() => expect(cart()).toMatchObject({ isRefreshing: false, orderItems: laterItems }));
  expect(note()?.for).toBe(number);
});

test('excludes a Flex plan from the shop’s cart, whatever its category', async () => {
  mockApi({
    [`delete ${CART}`]: {},
    [`post ${CART}/item`]: primeSuccess({}),
    [`get ${CART}`]: cartSuccess('serviciiDigital'),
  });
  const { dispatch, cart } = buyer(RET);
  dispatch(QuoFlexActions.addToCartFlexAttempt({ skuId: 9 }));
  await waitFor(() => expect(visited).toEqual(['QuoFlexCartScreen']));
  expect(cart().orderItems).toEqual([]);
  dispatch(CartActions.refreshCartAttempt());
  await waitFor(() => expect(cart().isRefreshing).toBe(false));
  expect(cart().orderItems).toEqual([]);
});

const ORB = 'post /oidc/api/user/continueOnboarding';
test.each<[string, Parameters<typeof CartActions.changeMifiToOrbClientAttempt>, string[], boolean]>([
  ['applied', ['55', 'Ana', 'Pop', false], ['get /oidc/api/user/checkOrb', ORB], true],
  ['removed', [null, null, null, true], [ORB], false],
])('changes the router’s price for ORB customers: %s', async (_, args, expectedCalls, isClient) => {
  const calls = mockApi({ 'get /oidc/api/user/checkOrb': primeSuccess({}), [ORB]: primeSuccess(null) });
  const { dispatch, getState } = buyer(RET);
  dispatch(
    CartActions.getMifiDataSuccess({ products: [{ name: 'Router' }], services: [{ name: 'at the former price' }] }),
  );
  dispatch(CartActions.changeMifiToOrbClientAttempt(...args));
  await waitFor(() => expect(visited).toEqual(['MifiScreen']));
  expect(calls.map(({ call }) => call).slice(0, expectedCalls.length)).toEqual(expectedCalls);
  const [orbClientCode, orbFirstName, orbLastName, clearMifiOrbData] = args;
  expect(calls[expectedCalls.length - 1].body).toEqual({ orbClientCode, orbFirstName, orbLastName, clearMifiOrbData });
  expect(getState().profile.isOrbClientMifi).toBe(isClient);
  expect(getState().cart).toMatchObject({ mifiProduct: null, mifiService: null });
});
