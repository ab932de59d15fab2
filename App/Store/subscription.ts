import { type ServicePlan, servicePlan } from './productDetails';
import type { BuyerForm, FlowType } from './profile';
import { type Infer, list, record, strictOptional } from './tools/schema';
import { errorPayload, noPayload, slice } from './tools/slice';

export const plansFound = record({ services: strictOptional(list(servicePlan)) });
type PlansFound = Infer<typeof plansFound>;

export const INITIAL_STATE = {
  subscriptions: [] as ServicePlan[],
  subscription: null as ServicePlan | null,
  loading: false,
  /** Set until the requested screen opens. */
  isOpening: false,
};

const OPENING = { isOpening: true };

/** Plans that are sold without a phone. */
export const {
  Types: SubscriptionTypes,
  Actions: SubscriptionActions,
  Selectors: SubscriptionSelectors,
  reducer: subscriptionReducer,
} = slice('subscription', INITIAL_STATE, (on) => ({
  getSubscriptionsAttempt: on(noPayload, { loading: true, ...OPENING }),
  getSubscriptionsSuccess: on(
    (payload: PlansFound) => ({ payload }),
    (_, { payload: { services = [] } }) => ({ subscriptions: services, loading: false, isOpening: false }),
  ),
  getSubscriptionsError: on(errorPayload, { loading: false, isOpening: false }),

  getSubscriptionAttempt: on((serviceName: string) => ({ serviceName }), OPENING),
  getSubscriptionSuccess: on(
    (payload: PlansFound) => ({ payload }),
    (_, { payload }) => ({ subscription: payload.services?.[0] ?? null, isOpening: false }),
  ),
  getSubscriptionError: on(errorPayload, { isOpening: false }),

  serviceOnlyEntryPoint: on(noPayload, OPENING),
  /** Sends the buyer and the contract type to the back end. Loads the plans afterwards if `getSubscriptions` is set. */
  continueOnBoardingServiceOnlyAttempt: on((formData: BuyerForm, flowType: FlowType, getSubscriptions: boolean) => ({
    formData,
    flowType,
    getSubscriptions,
  })),
  /** Loads plans with a new number, for users who can't renew their contract. */
  continueOnBoardingServiceOnlyAndGetSubscriptions: on(
    (formData: BuyerForm, flowType: FlowType) => ({ formData, flowType }),
    OPENING,
  ),
}));
