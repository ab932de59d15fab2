import { euroServicePlan, type ServicePlan } from './productDetails';
import { anything, type Infer, list, record, strictOptional } from './tools/schema';
import { noPayload, serverErrorPayload, slice } from './tools/slice';

export const recommended = record({ errorCode: anything, services: strictOptional(list(euroServicePlan)) });
type Recommended = Infer<typeof recommended>;

export const INITIAL_STATE = {
  /** Null before they have loaded, after an error, and if the response contains no list. */
  pegaOffers: null as ServicePlan[] | null,
  /** Whether the plans were requested. This happens once per line, even if the request fails. */
  isAsked: false,
};

/** Plans that the operator recommends to the customer. */
export const {
  Types: PegaPlatformTypes,
  Actions: PegaPlatformActions,
  Selectors: PegaPlatformSelectors,
  reducer: pegaPlatformReducer,
} = slice('pegaPlatform', INITIAL_STATE, (on) => ({
  preGetPegaOffersAttempt: on(noPayload, { isAsked: true }),
  getPegaOffersAttempt: on(noPayload),
  getPegaOffersSuccess: on(
    (payload: Recommended) => ({ payload }),
    (_, { payload }) => ({ pegaOffers: payload.services ?? null }),
  ),
  getPegaOffersError: on(serverErrorPayload, { pegaOffers: null }),
  navigateToSubscriptionScreenFromPegaOffer: on((serviceName?: string) => ({ serviceName })),
}));
