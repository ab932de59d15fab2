import { getCustomerId, getPhoneNumber } from '../Customer/appUser';
import { normalizeContactNumber } from '../Customer/msisdn';
import type { CartNote } from './cartNotes';
import { FlowActions } from './flow';
import { getPurchase, hasUnlistedCosts } from './orderItems';
import type { PurchaseKind } from './purchaseKind';
import type { RootState } from './reducers';
import { store } from './store';

/*
 * These fields tell whether a purchase is for a new number or for the user's own:
 * - While the user browses phones: `productDetails.isRequestingNewContractNumber`. In addition, `isShownForNewNumber`
 *   is what the open phone's screen has loaded.
 * - While the user browses plans: `flow.subscriptionNotEligibleForRET`.
 * - Once something is in the cart: only `selectCartPurchase(state).isNewNumber`.
 *
 * Digital sales receives `isForNewContract`, which is also true for a router.
 */

/**
 * Begins another purchase. The slices derive all fields that describe it from this one value, so don't set any of them
 * alone.
 */
export const beginPurchase = (kind: PurchaseKind['kind'], isNewNumber = false) =>
  void store.dispatch(FlowActions.beginPurchase({ kind, isNewNumber }));

export const getCartNote = ({ auth, cartNotes }: RootState) => auth.user && cartNotes.notes[getCustomerId(auth.user)];

/** Returns the note for a contract with a new number, or with the selected line's number. */
export const createCartNote = (isNewNumber: boolean | null, { auth }: RootState): CartNote =>
  isNewNumber ? { for: 'new number' } : { for: 'own number', number: getPhoneNumber(auth.user) };

/** Returns the number that the contract in the cart is for, if it isn't the selected line's. */
export function getOtherNumberInCart(state: RootState) {
  const number = getCartNote(state)?.number;
  const current = getPhoneNumber(state.auth.user);
  return number && current && normalizeContactNumber(number) !== normalizeContactNumber(current) ? number : undefined;
}

export interface CartPurchase {
  /** Missing if the cart is empty. */
  kind?: PurchaseKind['kind'];
  /** Whether it includes a contract for a phone number. */
  hasContract: boolean;
  /** Undefined if the cart was filled elsewhere, and the user has yet to choose. */
  isNewNumber?: boolean;
  /** Whether the number from another operator is prepaid. Null if unknown. */
  isNumberPrepaid: boolean | null;
}

/**
 * Returns what is in the cart, and for which number. Based only on the cart and its note, because the user may have
 * viewed another offer since.
 */
export function selectCartPurchase(state: RootState): CartPurchase {
  const { kind, plan } = getPurchase(state.cart.orderItems) ?? {};
  const note = getCartNote(state);
  const hasContract = kind === 'plan' || (kind === 'phone' && plan !== undefined);
  return {
    kind,
    hasContract,
    isNewNumber: hasContract ? note?.for && note.for === 'new number' : false,
    // For a phone, the user was asked before. For a plan alone, they are asked after the cart.
    isNumberPrepaid: note?.isNumberPrepaid === undefined ? state.flow.mnpPrepaid : note.isNumberPrepaid,
  };
}

/** Whether the user has to change something in the cart before they can order it. */
export const needsCartReview = (state: RootState) =>
  selectCartPurchase(state).isNewNumber === undefined ||
  hasUnlistedCosts(state.cart.orderItems) ||
  getOtherNumberInCart(state) !== undefined;

/** Also true for a router, because it gets its own number. */
export const isForNewContract = ({ kind, isNewNumber = false }: CartPurchase) => isNewNumber || kind === 'router';
