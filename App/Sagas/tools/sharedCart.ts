import { put } from 'redux-saga/effects';
import { getCustomerId } from '../../Customer/appUser';
import { cartApi } from '../../Services/cart';
import { ApiError } from '../../Services/http/apiResponse';
import { reportUnexpectedError, toApiError } from '../../Services/http/request';
import { CartActions, type CartResponse } from '../../Store/cart';
import { type CartNote, CartNoteActions } from '../../Store/cartNotes';
import { cartFingerprint, isShopItem, namesFingerprint } from '../../Store/orderItems';
import { getCartNote } from '../../Store/purchase';
import { QuoFlexActions } from '../../Store/quoFlex';
import { call, select } from './effects';
import { createQueue } from './queue';

/** Actions that add something from the shop. One watcher handles them, so that the cart contains what was added last. */
export const SHOP_ADDITIONS = [
  CartActions.addToCartAttempt,
  CartActions.addToCartPhoneOnlyAttempt,
  CartActions.addToCartServiceOnlyAttempt,
  CartActions.addToCartSimOnlyAttempt,
  CartActions.addToCartMifiAttempt,
] as const;
export const SHOP_ADDITION_TYPES = SHOP_ADDITIONS.map(({ type }) => type as string);

/** Actions that replace what is in the cart. */
export const CART_REPLACEMENTS = [
  ...SHOP_ADDITION_TYPES,
  CartActions.removeFromCart.type,
  QuoFlexActions.addToCartFlexAttempt.type,
];

/** Stores whom the cart is for. Without a note, removes the stored one. */
export function* saveCartNote(note?: CartNote) {
  const user = yield* select(({ auth }) => auth.user);
  if (user) yield put(CartNoteActions.noteCart(getCustomerId(user), note));
}

const { run: runInOrder, waitForAll } = createQueue();
export const waitForCartChanges = waitForAll;

let changeCount = 0;
const runChange: typeof runInOrder = (change) => {
  changeCount++;
  return runInOrder(change);
};

/** Loads the cart after all previous changes, and again if another one has begun in the meantime. */
export function* loadCart<T>(getCart: () => Promise<T>) {
  while (true) {
    const previousCount = changeCount;
    yield* runInOrder(function* () {});
    const cart = yield* call(getCart);
    if (changeCount === previousCount) return cart;
  }
}

/** Sends a request that changes the cart. */
export const changeCart = <T>(request: () => Promise<T>) => runChange((send) => send(request));

export const emptyCart = () => changeCart(cartApi.removeFromCart);

/** Adds a purchase. If the response is lost, but the purchase is in the cart, returns the cart instead. */
async function addAndVerify<ResponseData>(add: () => Promise<ResponseData>) {
  try {
    return await add();
  } catch (error) {
    if (!toApiError(error).isOutcomeUnknown) throw error;
    const cart = await cartApi.getCart(true).catch(reportUnexpectedError);
    if (!cart?.orderItems?.length) throw error;
    return cart;
  }
}

/** Thrown by an addition that isn't sent any more, because the user has added something else in the meantime. */
export const REPLACED = new ApiError('replaced addition', { isSent: false });

/** Number of replacements so far. The next one doesn't wait forever, so it may overtake the previous one. */
let replacementCount = 0;

/**
 * Replaces the content of the cart, which can contain only one purchase: from the shop, or a Flex plan. The note is only
 * stored once the purchase is in the cart. Otherwise, it would describe what is added next, for example on another phone.
 */
export function* replaceCartContents<Cart extends { orderItems?: CartItems } | undefined>(
  note: CartNote,
  add: () => Promise<Cart>,
) {
  yield put(CartActions.setCartProps('loadingVoucher', false)); // requests about the previous cart are cancelled now
  if (note.for === 'Flex') yield put(CartActions.setCartProps('loading', false)); // the plan replaces a slow addition
  return yield* runChange(function* (send) {
    const count = ++replacementCount;
    yield* send(cartApi.removeFromCart);
    if (count !== replacementCount) throw REPLACED;
    yield put(CartActions.setCartProps('orderItems', []));
    yield put(CartActions.setCartProps('voucherCode', null));
    yield put(QuoFlexActions.setFlexProps('cartItems', []));
    yield* saveCartNote();
    const response = yield* send(() => addAndVerify(add));
    if (count === replacementCount) {
      yield* saveCartNote(note);
      yield* reconcileCartNote(response?.orderItems ?? []);
    }
    return response;
  });
}

export type CartItems = Parameters<typeof cartFingerprint>[0];

/** Returns the note for the cart's content. Resets it if the content was replaced on another phone. */
export function* reconcileCartNote(items: CartItems) {
  const note = yield* select(getCartNote);
  if (items.length === 0) return note;
  // In the shop, the price counts too: the same plan for another number may differ only in the price.
  const fingerprint = note?.for === 'Flex' ? namesFingerprint(items) : cartFingerprint(items);
  if (note?.look === fingerprint) return note;
  const isSameCart = note?.look === undefined || note.look === namesFingerprint(items);
  const updatedNote: CartNote = { ...(isSameCart && note), look: fingerprint };
  yield* saveCartNote(updatedNote);
  return updatedNote;
}

/** Returns the items if they are from the shop. The cart may also contain a Flex plan, which has its own checkout. */
export function* getShopItems(content: CartResponse) {
  const items = content?.orderItems ?? [];
  const note = yield* reconcileCartNote(items);
  return note?.for !== 'Flex' && items.some(isShopItem) ? items : [];
}
