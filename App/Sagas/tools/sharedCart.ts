import { put } from 'redux-saga/effects';
import { type AppUser, getCustomerId, isSameLine } from '../../Customer/appUser';
import { orderTexts } from '../../Localisation/orderTexts';
import type { RouteName } from '../../Navigation/routeNames';
import { cartApi } from '../../Services/cart';
import { toApiError } from '../../Services/request';
import { AlertActions } from '../../Store/alert';
import { CartActions, cartFingerprint, getSortedNames } from '../../Store/cart';
import { type CartNote, CartNoteActions } from '../../Store/cartNotes';
import { getCartNote } from '../../Store/purchase';
import { QuoFlexActions } from '../../Store/quoFlex';
import { call, select } from './effects';

/** Notes whom the cart is for; nothing when it was ordered, or never filled. */
export function* noteCart(note?: CartNote) {
  const user = yield* select(({ auth }) => auth.user);
  if (user) yield put(CartNoteActions.noteCart(getCustomerId(user), note));
}

/**
 * The cart holds one purchase: the former one goes first, and its voucher with it. Shop and Flex share it, and neither goes
 * on showing what was in it. The note comes before anything is added: the answer to that may be lost.
 */
export function* fillCart<Answer>(note: CartNote, add: () => Promise<Answer>) {
  yield* call(cartApi.removeFromCart);
  yield put(CartActions.setCartProps('orderItems', []));
  yield put(CartActions.setCartProps('voucherCode', null));
  yield put(CartActions.setCartProps('loadingVoucher', false));
  yield put(QuoFlexActions.setFlexProps('cartItems', []));
  yield* noteCart(note);
  try {
    return yield* call(add);
  } catch (error) {
    if (!toApiError(error).isOutcomeUnknown) yield* noteCart();
    throw error;
  }
}

type Items = Parameters<typeof cartFingerprint>[0];

/** The note about what the cart holds; one about a purchase that another phone has replaced is forgotten. */
export function* noteAbout(items: Items, isOurs = false) {
  const note = yield* select(getCartNote);
  if (items.length === 0) return note;
  // The same plan for another number may differ by the price alone.
  const look = note?.for === 'Flex' ? getSortedNames(items) : cartFingerprint(items);
  if (note?.look === look) return note;
  const next: CartNote = isOurs || note?.look === undefined ? { ...note, look } : { look };
  yield* noteCart(next);
  return next;
}

/** Forgets whom an ordered cart was for, unless another one has been filled meanwhile. */
export function* forgetNote(ordered?: CartNote | null) {
  if ((yield* select(getCartNote)) === ordered) yield* noteCart();
}

/** Whether the cart still holds what the customer was shown, and they still act for the line that it was shown for. */
export function* isCartUnchanged(shown: Items, line: AppUser | null, items: Items) {
  const isOnLine = isSameLine(line, yield* select(({ auth }) => auth.user));
  return isOnLine && items.length > 0 && cartFingerprint(items) === cartFingerprint(shown);
}

export const tellOfChange = (allowedRoutes: readonly RouteName[], messageLabel = orderTexts.cartChanged) =>
  put(
    AlertActions.showAlertMessage({
      type: 'warning',
      messageLabel,
      allowedRoutes: [...allowedRoutes],
    }),
  );
