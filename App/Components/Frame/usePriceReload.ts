import { useEffect } from 'react';
import { useAppSelector } from '../../Store/hooks';
import { PriceActions, type PriceList } from '../../Store/prices';
import { store } from '../../Store/store';
import { useAppForeground } from './useAppForeground';

/** Does nothing if another component has already started to reload them. */
function reloadIfExpired(list: PriceList) {
  if (store.getState().prices.outdated[list] === 'expired') store.dispatch(PriceActions.reloadPrices(list));
}

/**
 * Reloads the prices of a screen when the user returns to the app after some minutes. A screen that opens later loads them
 * anyway. Whatever is sold at these prices also needs `useArePricesOutdated` and `PriceChangeNote`.
 */
export const usePriceReload = (list: PriceList) => useAppForeground(() => reloadIfExpired(list));

/** Whether the prices are outdated. Also reloads them. Buttons that buy something must wait until then. */
export function useArePricesOutdated(list: PriceList) {
  const status = useAppSelector(({ prices }) => prices.outdated[list]);
  useEffect(() => {
    if (status === 'expired') reloadIfExpired(list);
  }, [status, list]);
  return status !== undefined;
}
