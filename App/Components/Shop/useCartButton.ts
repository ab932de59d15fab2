import { useState } from 'react';
import type { Action } from 'redux';
import { CART_IS_FULL } from '../../Store/cart';
import { useStoreState } from '../../Store/hooks';
import { store } from '../../Store/store';

/** For a button that puts something into the cart: whether it is under way, and whether this page has tried in vain. */
export function useCartButton() {
  const isAdding = useStoreState(({ cart }) => cart.loading);
  const fault = useStoreState(({ cart }) => cart.serverError as { code?: string } | null);
  const [isAsked, setAsked] = useState(false);
  const add = (action: Action) => {
    setAsked(true);
    store.dispatch(action);
  };
  // A full cart is told over the header.
  return { add, isAdding, hasFailed: isAsked && !isAdding && fault !== null && fault.code !== CART_IS_FULL };
}
