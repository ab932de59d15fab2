import { buyerOf, phoneNumber } from '../Customer/appUser';
import { fromAnyCountry } from '../Customer/msisdn';
import { CartActions, type Purchase, purchaseIn } from './cart';
import { FlowActions } from './flow';
import { ProductDetailsActions } from './productDetails';
import type { RootState } from './reducers';
import { store } from './store';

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

export const noteOf = ({ auth, cartNotes }: RootState) => auth.user && cartNotes.notes[buyerOf(auth.user)];

/** The number for which the contract in the cart was chosen, while the buyer acts for another one. */
export function otherNumberInCart(state: RootState) {
  const chosen = noteOf(state)?.number;
  const current = phoneNumber(state.auth.user);
  return chosen && current && fromAnyCountry(chosen) !== fromAnyCountry(current) ? chosen : undefined;
}

/**
 * The state as it is for whoever goes on with the cart. Another offer may have been looked at since, here or on another
 * line: what the buyer is asked for, and the contract, follow from what the cart holds and from the note about it.
 */
export function inCart(state: RootState): RootState {
  const { cart, flow, productDetails } = state;
  const purchase = purchaseIn(cart.orderItems);
  if (!purchase) return state;
  const { kind, plan } = purchase;
  const note = noteOf(state);
  // With a phone it was said before; for a plan alone the buyer is asked on the way from the cart.
  const mnpPrepaid = note?.isNumberPrepaid === undefined ? flow.mnpPrepaid : note.isNumberPrepaid;
  const hasContract = kind === 'plan' || (kind === 'phone' && plan !== undefined);
  return {
    ...state,
    cart: {
      ...cart,
      isPhoneOnly: kind === 'phone' && !plan,
      isServiceOnly: kind === 'plan',
      isSimOnly: kind === 'sim',
      isMifiFlow: kind === 'router',
    },
    productDetails: { ...productDetails, isRequestingNewContractNumber: hasContract && note?.for === 'new number' },
    flow: { ...flow, mnpPrepaid },
  };
}
