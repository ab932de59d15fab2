import { useState } from 'react';
import type { Action } from 'redux';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';

/** For buttons that add something to the cart. `hasFailed` refers only to the last attempt of this component. */
export function useAddToCart() {
  const isAdding = useAppSelector(({ cart }) => cart.loading);
  const [lastAddition, setLastAddition] = useState<Action>();
  const hasFailed = useAppSelector(({ cart }) => lastAddition !== undefined && cart.failedAddition === lastAddition);
  const add = (action: Action) => {
    setLastAddition(action);
    store.dispatch(action);
  };
  return { add, isAdding, hasFailed };
}
