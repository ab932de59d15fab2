import { signIn } from '../../tools/signIn';
import { createStore } from '../Shell/createStore';
import { CartActions } from './cart';
import { type CartNote, CartNoteActions } from './cartNotes';
import { FlowActions } from './flow';
import { ProductDetailsActions } from './productDetails';
import { beginPurchase, inCart } from './purchase';

const NONE = { isPhoneOnly: false, isServiceOnly: false, isSimOnly: false, isMifiFlow: false };
const forNew: CartNote = { for: 'new number', isNumberPrepaid: true };
const forOwn: CartNote = { for: 'own number' };

test.each<[string, string[], string, CartNote, object, isNewNumber: boolean]>([
  ['a plan on a new number', ['serviciiDigital'], 'ana', forNew, { isServiceOnly: true }, true],
  ['a renewal', ['serviciiDigital'], 'ana', forOwn, { isServiceOnly: true }, false],
  ['a plan of another buyer', ['serviciiDigital'], 'dan', forNew, { isServiceOnly: true }, false],
  ['a phone with its plan', ['telefoane', 'serviciiDigital'], 'ana', forNew, {}, true],
  ['a phone alone, which has no contract', ['telefoane'], 'ana', forNew, { isPhoneOnly: true }, false],
  ['a router', ['produseMifi', 'serviciiMifi'], 'ana', forOwn, { isMifiFlow: true }, false],
])('from the cart on: %s, whatever was looked at since', (_, categories, owner, note, kind, isNewNumber) => {
  const { dispatch, getState } = createStore();
  signIn({ webUser: { username: 'ana' } });
  dispatch(CartNoteActions.noteCart(owner, note));
  dispatch(CartActions.refreshCartSuccess({ orderItems: categories.map((category) => ({ category })) }));
  beginPurchase('sim', !isNewNumber);
  dispatch(FlowActions.setMnpPrepaid(false));
  const { cart, productDetails, flow } = inCart(getState());
  expect(cart).toMatchObject({ ...NONE, ...kind });
  expect(productDetails.isRequestingNewContractNumber).toBe(isNewNumber);
  expect(flow.mnpPrepaid).toBe(owner === 'ana' && note === forNew);
});

test('a phone’s page stays the one for the number that its plans were asked for', () => {
  const { dispatch, getState } = createStore();
  beginPurchase('phone', true);
  dispatch(ProductDetailsActions.getProductAttempt());
  beginPurchase('plan');
  expect(getState()).toMatchObject({
    cart: { isServiceOnly: true },
    flow: { isVettingACQ: false },
    productDetails: { isRequestingNewContractNumber: false, isShownForNewNumber: true },
  });
  dispatch(FlowActions.setMnpPrepaid(true));
  expect(inCart(getState())).toBe(getState()); // nothing is in the cart
});
