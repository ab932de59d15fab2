import { slice } from './tools/slice';

/**
 * Lists from which something is bought by its ID, and the user's own plan, which is paid by its ID. The back end charges the
 * current price, which must be the one that the user sees. Also the user's debt, which may have been repaid elsewhere.
 */
export const PRICE_LISTS = [
  'options',
  'TV options',
  'roaming options',
  'phone numbers',
  'Flex plans',
  'own Flex plan',
  'credit in advance',
] as const;
export type PriceList = (typeof PRICE_LISTS)[number];

export const INITIAL_STATE = {
  /** Lists whose prices may have changed while the user was away. Nothing can be bought until they are loaded again. */
  outdated: {} as Partial<Record<PriceList, 'expired' | 'reloading'>>,
};

const toPayload = (list: PriceList) => ({ list });

export const { Actions: PriceActions, reducer: pricesReducer } = slice('prices', INITIAL_STATE, (on) => ({
  expirePrices: on(
    (lists: readonly PriceList[]) => ({ lists }),
    ({ outdated }, { lists }) => ({
      outdated: { ...outdated, ...Object.fromEntries(lists.map((list) => [list, 'expired'])) },
    }),
  ),
  reloadPrices: on(toPayload, ({ outdated }, { list }) => ({ outdated: { ...outdated, [list]: 'reloading' } })),
  /** Dispatched when the prices were loaded again. */
  endPriceReload: on(toPayload, ({ outdated }, { list }) => ({ outdated: { ...outdated, [list]: undefined } })),
}));
