import type { LandingConfig } from '../Services/flexLanding';
import { slice } from './slice';

export const INITIAL_STATE = {
  /** The last configuration that could be fetched; it outlives the run. */
  data: {} as LandingConfig,
  loading: null as boolean | null,
  errorType: undefined as unknown,
};

export const {
  Types: FlexLandingTypes,
  Actions: FlexLandingActions,
  Selectors: FlexLandingSelectors,
  reducer: flexLandingReducer,
} = slice('flexLanding', INITIAL_STATE, (on) => ({
  getQuoFlexLandingSuccess: on(
    (data: LandingConfig) => ({ data }),
    (_, { data }) => ({ data, loading: false }),
  ),
  getQuoFlexLandingError: on(
    (error: unknown) => ({ error }),
    (_, { error }) => ({ errorType: error, loading: false }),
  ),
}));
