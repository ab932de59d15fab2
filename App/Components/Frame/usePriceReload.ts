import { useEffect } from 'react';
import { useAppSelector } from '../../Store/hooks';
import { PriceActions, type PriceList } from '../../Store/prices';
import { store } from '../../Store/store';
import { useAppForeground } from './useAppForeground';

const isExpired = (list: PriceList) => store.getState().prices.outdated[list] === 'expired';

/**
 * Reloads the prices of a screen when the user returns to the app after some minutes, or when they open the screen after
 * that. Whatever is sold at these prices also needs `useArePricesOutdated` and `PriceChangeNote`.
 */
export function usePriceReload(list: PriceList) {
  const status = useAppSelector(({ prices }) => prices.outdated[list]);
  useAppForeground(() => store.dispatch(PriceActions.expirePrices([list])));
  useEffect(() => {
    // Another component may have just started to reload them.
    if (status === 'expired' && isExpired(list)) store.dispatch(PriceActions.reloadPrices(list));
  }, [status, list]);
  return status;
}

/** Whether the prices are being reloaded. Buttons that buy something must wait until then. */
export const useArePricesOutdated = (list: PriceList) => usePriceReload(list) !== undefined;
