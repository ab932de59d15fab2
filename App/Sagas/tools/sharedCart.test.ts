import { waitFor } from '@testing-library/react-native';
import { createPendingResponse, flushPromises, mockApi, primeSuccess } from '../../../test/mockApi';
import { mockNavigator } from '../../../test/mockNavigator';
import { signIn } from '../../../test/signIn';
import { createStore } from '../../Shell/createStore';
import { CartActions } from '../../Store/cart';
import { QuoFlexActions } from '../../Store/quoFlex';

const PHONE = { category: 'telefoane', name: 'Brisa 7' };
const FLEX = { category: 'serviciiDigital', name: 'Flex 9' };
const addPhone = CartActions.addToCartPhoneOnlyAttempt(1);
const addFlex = QuoFlexActions.addToCartFlexAttempt({ skuId: 9 });

const REMOVE = 'delete /bl/api/cart';
const ADD = 'post /bl/api/cart/item';
const CHECKOUT = 'post /bl/api/cart/checkout';

/**
 * Back end with one cart, on a slow connection: it carries out each request only when the test calls `arrive`, or
 * immediately if it isn't in `slowCalls`.
 */
function createBackEnd(slowCalls: string[], initial: object[] = []) {
  let orderItems = initial;
  const ordered: object[][] = [];
  const waiting: { call: string; arrive: () => void }[] = [];
  const route = (call: string, execute: (body: { skuId?: number }) => unknown) => ({
    [call]: (body: { skuId?: number }) =>
      slowCalls.includes(call)
        ? new Promise((resolve) => waiting.push({ call, arrive: () => resolve(execute(body)) }))
        : execute(body),
  });
  mockApi({
    ...route(REMOVE, () => {
      orderItems = [];
      return {};
    }),
    ...route('get /bl/api/cart', () => primeSuccess({ orderItems })),
    ...route(ADD, ({ skuId }) => {
      orderItems = [...orderItems, skuId === 9 ? FLEX : PHONE];
      return primeSuccess({ orderItems });
    }),
    ...route(CHECKOUT, () => {
      ordered.push(orderItems);
      orderItems = [];
      return primeSuccess({});
    }),
    'post /oidc/api/user/continueOnboarding': primeSuccess(),
    'get /bl/api/hasProcessingOrders': primeSuccess(false),
  });
  /** Requests that wait at the same time may arrive in another order. */
  const arrive = async (isLastFirst = true) => {
    while (waiting.length > 0) {
      (isLastFirst ? waiting.pop() : waiting.shift())?.arrive();
      await flushPromises();
    }
  };
  return { ordered, waiting, arrive, getItems: () => orderItems };
}

function buyer() {
  const store = createStore();
  signIn({ webUser: { username: 'ana', phone_number: '40700100101' } });
  return store;
}
beforeEach(() =>
  mockNavigator(
    () => {},
    () => 'ProductDetailsScreen',
  ),
);

const remove = CartActions.removeFromCart({});
test.each([
  ['a phone, then Flex', [addPhone, addFlex], [FLEX], 'Flex'],
  ['Flex, then a phone', [addFlex, addPhone], [PHONE], 'own number'],
  ['a phone after the bin, then Flex', [remove, addPhone, addFlex], [FLEX], 'Flex'],
  ['Flex after the bin, then a phone', [remove, addFlex, addPhone], [PHONE], 'own number'],
])('contains only what was added last on a slow connection: %s', async (_, actions, items, number) => {
  for (const isLastFirst of [true, false]) {
    const backEnd = createBackEnd([REMOVE, ADD], [PHONE]);
    const store = buyer();
    for (const action of actions) {
      store.dispatch(action);
      await flushPromises();
    }
    await backEnd.arrive(isLastFirst);
    expect(backEnd.getItems()).toEqual(items);
    expect(store.getState().cartNotes.notes.ana?.for).toBe(number);
    expect(store.getState()).toMatchObject({ cart: { loading: false }, quoFlex: { loading: false } });
  }
});

test('orders nothing from the shop while a Flex plan is replacing the cart', async () => {
  const backEnd = createBackEnd([REMOVE, CHECKOUT, ADD], [PHONE]);
  const store = buyer();
  store.dispatch(CartActions.refreshCartAttempt());
  await flushPromises();
  store.dispatch(addFlex);
  await flushPromises();
  store.dispatch(CartActions.checkoutAttempt(true));
  await flushPromises();
  await backEnd.arrive();
  await waitFor(() => expect(store.getState().cart.orderWarning).toBe('cartChanged'));
  expect(backEnd.ordered).toEqual([]);
  expect(backEnd.getItems()).toEqual([FLEX]);
});

test.each([
  ['adds another phone', addPhone, ADD],
  ['empties the cart', remove, REMOVE],
])('orders nothing if a request from before the purchase arrives late, and %s', async (_, previous, slowCall) => {
  jest.useFakeTimers();
  const slowCalls = [slowCall];
  const backEnd = createBackEnd(slowCalls);
  const store = buyer();
  store.dispatch(previous);
  await jest.advanceTimersByTimeAsync(100);
  slowCalls[0] = CHECKOUT;
  store.dispatch(addPhone);
  await jest.advanceTimersByTimeAsync(11_000); // doesn't wait any longer for the previous request
  expect(store.getState().cart.orderItems).toEqual([PHONE]);
  store.dispatch(CartActions.checkoutAttempt(true));
  await jest.advanceTimersByTimeAsync(11_000);
  await backEnd.arrive(false);
  expect(backEnd.ordered).toEqual([]);
  expect(store.getState().cart).toMatchObject({ orderWarning: 'cartChanged', orderItems: backEnd.getItems() });
});

test.each([
  ['Flex', [CartActions.refreshCartAttempt(), addFlex], PHONE, FLEX],
  ['a phone', [QuoFlexActions.getCartAttempt(), addPhone], FLEX, PHONE],
  ['a phone, after the bin', [remove, QuoFlexActions.getCartAttempt(), addPhone], FLEX, PHONE],
])('still knows whom the cart is for when its previous content arrives late: %s', async (_, actions, before, item) => {
  const { pending, respond } = createPendingResponse();
  const loaded = [pending];
  mockApi({
    'get /bl/api/cart': () => loaded.pop()?.() ?? primeSuccess({ orderItems: [item] }),
    [REMOVE]: () => flushPromises().then(() => ({})),
    [ADD]: primeSuccess({ orderItems: [item] }),
  });
  const store = buyer();
  for (const action of actions) {
    store.dispatch(action);
    await Promise.resolve();
  }
  const number = item === FLEX ? 'Flex' : 'own number';
  await waitFor(() => expect(store.getState().cartNotes.notes.ana?.for).toBe(number));
  await respond(primeSuccess({ orderItems: [before] }));
  store.dispatch(CartActions.refreshCartAttempt());
  await flushPromises();
  expect(store.getState().cartNotes.notes.ana?.for).toBe(number);
});

test.each([
  ['a Flex plan', addPhone, addFlex, 9],
  ['a phone', addFlex, addPhone, 1],
])('adds only %s if the previous addition gets a response much later', async (_, previous, latest, skuId) => {
  jest.useFakeTimers();
  const { pending, respond } = createPendingResponse();
  const deletions = [pending, () => ({})];
  const calls = mockApi({
    [REMOVE]: () => deletions.shift()?.(),
    [ADD]: primeSuccess({ orderItems: [PHONE] }),
    'get /bl/api/cart': primeSuccess({ orderItems: [PHONE] }),
  });
  const store = buyer();
  store.dispatch(previous);
  await jest.advanceTimersByTimeAsync(100);
  store.dispatch(latest);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(store.getState().cart.loading).toBe(false); // otherwise, the shop's cart wouldn't be reloaded
  await respond({});
  expect(calls.filter(({ call }) => call === ADD)).toEqual([{ call: ADD, body: expect.objectContaining({ skuId }) }]);
  expect(store.getState().cart.failedAddition).toBeNull();
});
