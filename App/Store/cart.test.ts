import { CartActions, cartReducer } from './cart';

const unknown = { isPhoneOnly: undefined, isServiceOnly: undefined, isSimOnly: undefined };
const mixed = { isPhoneOnly: false, isServiceOnly: false, isSimOnly: false };

test.each([
  [['telefoane'], { ...mixed, isPhoneOnly: true }],
  [['serviciiDigital'], { ...mixed, isServiceOnly: true }],
  [['serviciiCatamaran'], { ...mixed, isServiceOnly: true }],
  [['sim'], { ...mixed, isSimOnly: true }],
  [['produseMifi'], unknown],
  [['telefoane', 'serviciiDigital', 'rata'], mixed],
  [[], unknown],
])('sets the flags for a cart with %j', (categories, kind) => {
  const previousState = cartReducer(undefined, CartActions.setIsSimOnlyFlow(true));
  const orderItems = categories.map((category) => ({ category }));
  expect(cartReducer(previousState, CartActions.refreshCartSuccess({ orderItems }))).toMatchObject({
    ...kind,
    orderItems,
  });
});

test.each([
  ['the one applied to the cart', null, [{ offerCode: 'VARA' }], 'VARA'],
  ['the one that the user typed, even if the cart has another', 'IARNA', [{ offerCode: 'VARA' }], 'IARNA'],
  ['none', null, [{}], null],
])('stores the voucher: %s', (_, voucherCode, offers, expected) => {
  const previousState = cartReducer(undefined, CartActions.setCartProps('voucherCode', voucherCode));
  expect(cartReducer(previousState, CartActions.getCartActiveOffersSuccess(offers)).voucherCode).toBe(expected);
});

test.each([
  ['ignores how a price is written', [{ totalPrice: { amount: '212.00' } }], null],
  ['warns of another price', [{ totalPrice: { amount: '212.50' } }], 'cartChanged'],
  ['doesn’t warn of an empty cart', [], null],
])('%s when the cart is reloaded', (_, items, warning) => {
  const refresh = (changes: object[], state?: ReturnType<typeof cartReducer>) => {
    const orderItems = changes.map((item) => ({ category: 'telefoane', ...item }));
    return cartReducer(state, CartActions.refreshCartSuccess({ orderItems }));
  };
  expect(refresh(items, refresh([{ totalPrice: { amount: 212 } }])).orderWarning).toBe(warning);
});
