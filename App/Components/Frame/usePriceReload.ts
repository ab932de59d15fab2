import { useAppSelector } from '../../Store/hooks';
import { PriceActions, type PriceList } from '../../Store/prices';
import { store } from '../../Store/store';
import { useAppForeground } from './useAppForeground';

/**
 * Reloads the prices of a screen when the user returns to the app after some minutes. Whatever is sold at these prices also
 * needs `useArePricesOutdated` and `PriceChangeNote`.
 */
export const usePriceReload = (list: PriceList) =>
  useAppForeground(() => store.dispatch(PriceActions.reloadPrices(list)));

/** Whether the prices are being reloaded. Buttons that buy something must wait until then. */
export const useArePricesOutdated = (list: PriceList) => useAppSelector(({ prices }) => prices.outdated.includes(list));
