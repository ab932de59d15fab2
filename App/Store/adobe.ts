import { slice } from './slice';

/** How often the campaign offer was shown; it outlives the run, so that its limit does too. */
export const INITIAL_STATE = {
  counter: 1,
  /** The start of the time within which showings are counted. */
  TTL: new Date().toISOString(),
};

export const {
  Types: AdobeTypes,
  Actions: AdobeActions,
  Selectors: AdobeSelectors,
  reducer: adobeReducer,
} = slice('adobe', INITIAL_STATE, (on) => ({
  saveCounter: on(
    (counter: number) => ({ counter }),
    (_, { counter }) => ({ counter }),
  ),
  saveTTL: on(
    (TTL: string) => ({ TTL }),
    (_, action) => ({ TTL: action.TTL }),
  ),
}));
