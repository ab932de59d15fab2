import { put } from 'redux-saga/effects';
import { type AppUser, getCustomerId, isSameLine } from '../../Customer/appUser';
import { cartApi } from '../../Services/cart';
import { toApiError } from '../../Services/request';
import { CartActions, cartFingerprint, getSortedNames } from '../../Store/cart';
import { type CartNote, CartNoteActions } from '../../Store/cartNotes';
import { getCartNote } from '../../Store/purchase';
import { QuoFlexActions } from '../../Store/quoFlex';
import { call, select } from './effects';

/** Notes whom the cart is for; nothing when it was ordered, or never filled. */
export function* saveCartNote(note?: CartNote) {
  const user = yield* select(({ auth }) => auth.user);
  if (user) yield put(CartNoteActions.noteCart(getCustomerId(user), note));
}

/**
 * The cart holds one purchase: the former one goes first, and its voucher with it. Shop and Flex share it, and neither goes
 * on showing what was in it. The note comes before anything is added: the answer to that may be lost.
 */
export function* replaceCartContents<ResponseData>(note: CartNote, add: () => Promise<ResponseData>) {
  yield* call(cartApi.removeFromCart);
  yield put(CartActions.setCartProps('orderItems', []));
  yield put(CartActions.setCartProps('voucherCode', null));
  yield put(CartActions.setCartProps('loadingVoucher', false));
  yield put(QuoFlexActions.setFlexProps('cartItems', []));
  yield* saveCartNote(note);
  try {
    return yield* call(add);
  } catch (error) {
    if (!toApiError(error).isOutcomeUnknown) yield* saveCartNote();
    throw error;
  }
}

type CartItems = Parameters<typeof cartFingerprint>[0];

/** The note about what the cart holds; one about a purchase that another phone has replaced is forgotten. */
export function* syncCartNote(items: CartItems, isJustAdded = false) {
  const note = yield* select(getCartNote);
  if (items.length === 0) return note;
  // The same plan for another number may differ by the price alone.
  const fingerprint = note?.for === 'Flex' ? getSortedNames(items) : cartFingerprint(items);
  if (note?.look === fingerprint) return note;
  const updatedNote: CartNote =
    isJustAdded || note?.look === undefined ? { ...note, look: fingerprint } : { look: fingerprint };
  yield* saveCartNote(updatedNote);
  return updatedNote;
}

/** Forgets whom an ordered cart was for, unless another one has been filled meanwhile. */
export function* clearCartNote(orderedNote?: CartNote | null) {
  if ((yield* select(getCartNote)) === orderedNote) yield* saveCartNote();
}

/** Whether the cart still holds what the customer was shown, and they still act for the line that it was shown for. */
export function* isCartUnchanged(shownItems: CartItems, previousUser: AppUser | null, items: CartItems) {
  const isLineUnchanged = isSameLine(previousUser, yield* select(({ auth }) => auth.user));
  return isLineUnchanged && items.length > 0 && cartFingerprint(items) === cartFingerprint(shownItems);
}
