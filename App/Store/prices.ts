import { slice } from './tools/slice';

/**
 * Lists from which something is bought by its ID, and the user's own plan, which is paid by its ID. The back end charges the
 * current price, which must be the one that the user sees. Also the user's debt, which may have been repaid elsewhere.
 */
export type PriceList =
  'options' | 'TV options' | 'roaming options' | 'phone numbers' | 'Flex plans' | 'own Flex plan' | 'credit in advance';

/** Lists that stay loaded when their screen closes, so that the next visit would first show the previous prices. */
const LASTING_LISTS: PriceList[] = ['options', 'roaming options', 'Flex plans', 'own Flex plan'];

export const INITIAL_STATE = {
  /**
   * Lists whose prices may have changed while the user was away. Nothing can be bought until they are reloaded. That starts
   * when a screen needs them.
   */
  outdated: {} as Partial<Record<PriceList, 'expired' | 'reloading'>>,
};

const toPayload = (list: PriceList) => ({ list });

export const { Actions: PriceActions, reducer: pricesReducer } = slice('prices', INITIAL_STATE, (on) => ({
  expirePrices: on(
    (lists: PriceList[] = LASTING_LISTS) => ({ lists }),
    ({ outdated }, { lists }) => ({
      outdated: { ...outdated, ...Object.fromEntries(lists.map((list) => [list, 'expired'])) },
    }),
  ),
  reloadPrices: on(toPayload, ({ outdated }, { list }) => ({ outdated: { ...outdated, [list]: 'reloading' } })),
  /** Dispatched when the prices are current again. */
  endPriceReload: on(toPayload, ({ outdated }, { list }) => ({ outdated: { ...outdated, [list]: undefined } })),
}));
