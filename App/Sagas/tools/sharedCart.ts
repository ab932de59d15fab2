import { put } from 'redux-saga/effects';
import { type AppUser, getCustomerId, isSameLine } from '../../Customer/appUser';
import { cartApi } from '../../Services/cart';
import { toApiError } from '../../Services/http/request';
import { CartActions, cartFingerprint, namesFingerprint } from '../../Store/cart';
import { type CartNote, CartNoteActions } from '../../Store/cartNotes';
import { getCartNote } from '../../Store/purchase';
import { QuoFlexActions } from '../../Store/quoFlex';
import { call, select } from './effects';

/** Stores whom the cart is for. Without a note, removes the stored one. */
export function* saveCartNote(note?: CartNote) {
  const user = yield* select(({ auth }) => auth.user);
  if (user) yield put(CartNoteActions.noteCart(getCustomerId(user), note));
}

/**
 * Replaces the content of the cart, which can contain only one purchase: from the shop, or a Flex plan. The note is stored
 * first, because the purchase may be added even if there is no response.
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

/** Returns the note for the cart's content. Resets it if the content was replaced on another phone. */
export function* reconcileCartNote(items: CartItems, isJustAdded = false) {
  const note = yield* select(getCartNote);
  if (items.length === 0) return note;
  // In the shop, the price counts too: the same plan for another number may differ only in the price.
  const fingerprint = note?.for === 'Flex' ? namesFingerprint(items) : cartFingerprint(items);
  if (note?.look === fingerprint) return note;
  const updatedNote: CartNote =
    isJustAdded || note?.look === undefined ? { ...note, look: fingerprint } : { look: fingerprint };
  yield* saveCartNote(updatedNote);
  return updatedNote;
}

/** Removes the note of an ordered cart, unless the cart has been filled again. */
export function* clearCartNote(orderedNote?: CartNote | null) {
  if ((yield* select(getCartNote)) === orderedNote) yield* saveCartNote();
}

/** Returns whether the cart still contains what the user has seen, and the line is still the same. */
export function* isCartUnchanged(shownItems: CartItems, previousUser: AppUser | null, items: CartItems) {
  const isLineUnchanged = isSameLine(previousUser, yield* select(({ auth }) => auth.user));
  return isLineUnchanged && items.length > 0 && cartFingerprint(items) === cartFingerprint(shownItems);
}
