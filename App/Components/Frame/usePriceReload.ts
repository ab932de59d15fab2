import { useEffect } from 'react';
import { useAppSelector } from '../../Store/hooks';
import { PriceActions, type PriceList } from '../../Store/prices';
import { store } from '../../Store/store';
import { useAppForeground } from './useAppForeground';

const isOutdated = (list: PriceList) => store.getState().prices.outdated.includes(list);

/**
 * Reloads the prices of a screen when the user returns to the app after some minutes. Whatever is sold at these prices also
 * needs `useArePricesOutdated` and `PriceChangeNote`.
 */
export function usePriceReload(list: PriceList) {
  useAppForeground(() => store.dispatch(PriceActions.reloadPrices(list)));
  useEffect(
    () => () => {
      if (isOutdated(list)) store.dispatch(PriceActions.endPriceReload(list));
    },
    [list],
  );
}

/** Whether the prices are being reloaded. Buttons that buy something must wait until then. */
export const useArePricesOutdated = (list: PriceList) => useAppSelector(({ prices }) => prices.outdated.includes(list));
