import { getCustomerId, phoneNumber } from '../Customer/appUser';
import { normalizeContactNumber } from '../Customer/msisdn';
import { CartActions, getPurchase, hasUnlistedCosts, type Purchase } from './cart';
import type { CartNote } from './cartNotes';
import { FlowActions } from './flow';
import { ProductDetailsActions } from './productDetails';
import type { RootState } from './reducers';
import { store } from './store';

/*
 * For a new number, or for the own one? Several fields say it, each for a time. While phones are looked at, it is
 * `productDetails.isRequestingNewContractNumber`; beside it `isShownForNewNumber` is what the open phone's page has asked
 * for, and `flow.isVettingACQ` what the buyer is examined for. While plans are looked at, it is
 * `flow.subscriptionNotEligibleForRET`. Once something is in the cart, `selectCartPurchase(state).isNewNumber` alone counts. Digital
 * sales is told `isForNewContract`, for which a router counts too.
 */

/**
 * What the customer is about to buy, of all that the shop has, and whether on a new number. Which plans are offered and
 * whether the buyer is examined first follows from all of these together: nobody sets one alone.
 */
export function beginPurchase(kind: Purchase['kind'], isNewNumber = false) {
  const { dispatch } = store;
  dispatch(CartActions.setIsPhoneOnlyFlow(false)); // with or without a plan: that shows in the cart
  dispatch(CartActions.setIsServiceOnlyFlow(kind === 'plan'));
  dispatch(CartActions.setIsSimOnlyFlow(kind === 'sim'));
  dispatch(CartActions.setIsMifiFlow(kind === 'router'));
  dispatch(FlowActions.setVettingACQ(isNewNumber));
  dispatch(ProductDetailsActions.setIsRequestingNewContractNumber(isNewNumber));
}

export const getCartNote = ({ auth, cartNotes }: RootState) => auth.user && cartNotes.notes[getCustomerId(auth.user)];

/** For a contract: whose number it is on. */
export const createCartNote = (isNewNumber: boolean | null, { auth }: RootState): CartNote =>
  isNewNumber ? { for: 'new number' } : { for: 'own number', number: phoneNumber(auth.user) };

/** The number for which the contract in the cart was chosen, while the buyer acts for another one. */
export function otherNumberInCart(state: RootState) {
  const chosen = getCartNote(state)?.number;
  const current = phoneNumber(state.auth.user);
  return chosen && current && normalizeContactNumber(chosen) !== normalizeContactNumber(current) ? chosen : undefined;
}

/** What is in the cart, and for whom. */
export interface CartPurchase {
  /** Absent: there is nothing in it. */
  kind?: Purchase['kind'];
  /** A contract on a number. */
  hasContract: boolean;
  /** Undefined: the cart was filled elsewhere, and the buyer has yet to say it. */
  isNewNumber?: boolean;
  /** The number that comes along is a prepaid one; null: nobody said so. */
  isNumberPrepaid: boolean | null;
}

/**
 * Another offer may have been looked at since, here or on another line: what the buyer is asked for, and the contract,
 * follow from what the cart holds and from the note about it.
 */
export function selectCartPurchase(state: RootState): CartPurchase {
  const { kind, plan } = getPurchase(state.cart.orderItems) ?? {};
  const note = getCartNote(state);
  const hasContract = kind === 'plan' || (kind === 'phone' && plan !== undefined);
  return {
    kind,
    hasContract,
    isNewNumber: hasContract ? note?.for && note.for === 'new number' : false,
    // With a phone it was said before; for a plan alone the buyer is asked on the way from the cart.
    isNumberPrepaid: note?.isNumberPrepaid === undefined ? state.flow.mnpPrepaid : note.isNumberPrepaid,
  };
}

/** What only the buyer can settle, in the cart, before it is ordered. */
export const needsBuyerInput = (state: RootState) =>
  selectCartPurchase(state).isNewNumber === undefined ||
  hasUnlistedCosts(state.cart.orderItems) ||
  otherNumberInCart(state) !== undefined;

/** A router has a number of its own. */
export const isForNewContract = ({ kind, isNewNumber = false }: CartPurchase) => isNewNumber || kind === 'router';
