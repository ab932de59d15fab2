import { useState } from 'react';
import type { Action } from 'redux';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';

/**
 * For buttons that add something to the cart. Both flags refer only to the last attempt of this component, because another
 * addition can be replaced while it is running.
 */
export function useAddToCart() {
  const [lastAddition, setLastAddition] = useState<Action>();
  const isAdding = useAppSelector(({ cart }) => lastAddition !== undefined && cart.loading);
  const hasFailed = useAppSelector(({ cart }) => lastAddition !== undefined && cart.failedAddition === lastAddition);
  const add = (action: Action) => {
    setLastAddition(action);
    store.dispatch(action);
  };
  return { add, isAdding, hasFailed };
}
