import { useState } from 'react';
import type { Action } from 'redux';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';

/** For a button that puts something into the cart: whether it is under way, and whether this page has tried in vain. */
export function useCartButton() {
  const isAdding = useAppSelector(({ cart }) => cart.loading);
  const [asked, setAsked] = useState<Action>();
  const hasFailed = useAppSelector(({ cart }) => asked !== undefined && cart.failedAddition === asked);
  const add = (action: Action) => {
    setAsked(action);
    store.dispatch(action);
  };
  return { add, isAdding, hasFailed };
}
