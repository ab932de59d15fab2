import { type ServicePlan, servicePlan } from './productDetails';
import { type Infer, list, record, strictOptional } from './tools/schema';
import { errorPayload, noPayload, slice } from './tools/slice';

/** Prepaid SIM cards have the same fields as plans. */
export const simsFound = record({ sims: strictOptional(list(servicePlan)) });
type SimsFound = Infer<typeof simsFound>;

export const INITIAL_STATE = {
  simList: [] as ServicePlan[],
  simProduct: null as ServicePlan | null,
  loading: false,
  /** Set until the requested screen opens. */
  isOpening: false,
};

const OPENING = { isOpening: true };

/** Prepaid SIM cards that are sold alone. */
export const {
  Types: SimOnlyTypes,
  Actions: SimOnlyActions,
  Selectors: SimOnlySelectors,
  reducer: simOnlyReducer,
} = slice('simOnly', INITIAL_STATE, (on) => ({
  getSimListAttempt: on(noPayload, { loading: true, ...OPENING }),
  getSimListSuccess: on(
    (payload: SimsFound) => ({ payload }),
    (_, { payload: { sims = [] } }) => ({ simList: sims, loading: false, isOpening: false }),
  ),
  getSimListError: on(errorPayload, { loading: false, isOpening: false }),

  getSimProductAttempt: on((simName: string) => ({ simName }), OPENING),
  getSimProductSuccess: on(
    (payload: ServicePlan) => ({ payload }),
    (_, { payload }) => ({ simProduct: payload, isOpening: false }),
  ),
  getSimProductError: on(errorPayload, { isOpening: false }),

  simOnlyEntryPoint: on(noPayload, OPENING),
}));
