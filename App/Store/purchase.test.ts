import { signIn } from '../../test/signIn';
import { createStore } from '../Shell/createStore';
import { CartActions } from './cart';
import { type CartNote, CartNoteActions } from './cartNotes';
import { FlowActions } from './flow';
import { ProductDetailsActions } from './productDetails';
import { beginPurchase, selectCartPurchase } from './purchase';

const forNew: CartNote = { for: 'new number', isNumberPrepaid: true };
const forOwn: CartNote = { for: 'own number' };

const CONTRACT = { kind: 'plan', hasContract: true };
const NO_CONTRACT = { hasContract: false, isNewNumber: false };
test.each<[string, string[], string, CartNote, object]>([
  ['a plan on a new number', ['serviciiDigital'], 'ana', forNew, { ...CONTRACT, isNewNumber: true }],
  ['a renewal', ['serviciiDigital'], 'ana', forOwn, { ...CONTRACT, isNewNumber: false }],
  ['a plan of another buyer', ['serviciiDigital'], 'dan', forNew, { ...CONTRACT, isNewNumber: undefined }],
  ['a phone with its plan', ['telefoane', 'serviciiDigital'], 'ana', forNew, { kind: 'phone', isNewNumber: true }],
  ['a phone without a contract', ['telefoane'], 'ana', forNew, { kind: 'phone', ...NO_CONTRACT }],
  ['a router', ['produseMifi', 'serviciiMifi'], 'ana', forOwn, { kind: 'router', ...NO_CONTRACT }],
  ['no items', [], 'ana', forNew, NO_CONTRACT],
])('describes the cart, not what the user has viewed since: %s', (_, categories, noteOwner, note, expected) => {
  const { dispatch, getState } = createStore();
  signIn({ webUser: { username: 'ana' } });
  dispatch(CartNoteActions.noteCart(noteOwner, note));
  dispatch(CartActions.refreshCartSuccess({ orderItems: categories.map((category) => ({ category })) }));
  beginPurchase('sim', note === forOwn);
  dispatch(FlowActions.setMnpPrepaid(false));
  expect(selectCartPurchase(getState())).toMatchObject({
    ...expected,
    isNumberPrepaid: noteOwner === 'ana' && note === forNew,
  });
});

test('remembers whether a phone’s screen has loaded plans for a new number', () => {
  const { dispatch, getState } = createStore();
  beginPurchase('phone', true);
  dispatch(ProductDetailsActions.getProductAttempt());
  beginPurchase('plan');
  expect(getState()).toMatchObject({
    cart: { isServiceOnly: true },
    flow: { isVettingACQ: false },
    productDetails: { isRequestingNewContractNumber: false, isShownForNewNumber: true },
  });
});
