import { slice } from './tools/slice';

/**
 * Lists from which something is bought by its ID, and the user's own plan, which is paid by its ID. The back end charges the
 * current price, which must be the one that the user sees. Also the user's debt, which may have been repaid elsewhere.
 */
export type PriceList =
  'options' | 'TV options' | 'roaming options' | 'phone numbers' | 'Flex plans' | 'own Flex plan' | 'credit in advance';

export const INITIAL_STATE = {
  /** Lists whose prices may have changed while the user was away. Nothing can be bought until they are reloaded. */
  outdated: [] as PriceList[],
};

const toPayload = (list: PriceList) => ({ list });
const without = ({ outdated }: typeof INITIAL_STATE, list: PriceList) => outdated.filter((one) => one !== list);

export const { Actions: PriceActions, reducer: pricesReducer } = slice('prices', INITIAL_STATE, (on) => ({
  reloadPrices: on(toPayload, (state, { list }) => ({ outdated: [...without(state, list), list] })),
  /** Dispatched when the prices are current again. */
  endPriceReload: on(toPayload, (state, { list }) => ({ outdated: without(state, list) })),
}));
