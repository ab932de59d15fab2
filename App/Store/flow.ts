import { slice } from './slice';

export const INITIAL_STATE = {};

export const {
  Types: FlowTypes,
  Actions: FlowActions,
  Selectors: FlowSelectors,
  reducer: flowReducer,
} = slice('flow', INITIAL_STATE, (on) => ({
  /** Opens a screen of the shop or of an account service, once its own back end knows the customer. */
  handlePrimeEntryPoints: on((screenName: string) => ({ screenName })),
}));
