import { put } from 'redux-saga/effects';
import { showAlert } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { toApiError } from '../Services/http/request';
import { subscriptionApi } from '../Services/subscription';
import { FlowActions } from '../Store/flow';
import { ProfileSelectors } from '../Store/profile';
import { beginPurchase } from '../Store/purchase';
import { SubscriptionActions } from '../Store/subscription';
import type { ActionOf } from '../Store/tools/slice';
import { rememberScreen } from './tools/currentScreen';
import { call, select, watchLatest } from './tools/effects';
import { createLoadAndOpenSaga } from './tools/loadAndOpenSaga';
import { sendOnboarding, syncContractType } from './tools/onboarding';

const { navigate } = rootNavigationService;

/** Starts the purchase of a plan without a phone, and resets the previous purchase. */
export function* beginPlanPurchase() {
  beginPurchase('plan');
  yield put(FlowActions.setAbleToBuyAfterVetting(false));
}

function* serviceOnlyEntryPoint() {
  yield* beginPlanPurchase();
  const buyer = yield* select(ProfileSelectors.selectPersonalInfo);
  yield put(SubscriptionActions.continueOnBoardingServiceOnlyAttempt(buyer, 'refresh', true));
}

type OnboardingAction = ActionOf<
  (typeof SubscriptionActions)[
    | 'continueOnBoardingServiceOnlyAttempt'
    | 'continueOnBoardingServiceOnlyAndGetSubscriptions']
>;

/** Sends the buyer's data before loading the plans, which depend on it. */
function* continueOnBoarding(action: OnboardingAction) {
  const { formData, flowType } = action;
  const isNewContract = action.type === SubscriptionActions.continueOnBoardingServiceOnlyAndGetSubscriptions.type;
  const shouldLoadPlans = isNewContract || ('getSubscriptions' in action && action.getSubscriptions);
  const isStillOnScreen = rememberScreen();
  try {
    yield* sendOnboarding(formData, flowType);
  } catch (error) {
    if (!shouldLoadPlans) return;
    yield put(SubscriptionActions.getSubscriptionsError(toApiError(error)));
    showAlert('danger', 'alert_error_message', 'EshopDashboardScreen', 'SubscriptionSwitchFlowScreen');
    return;
  }
  if (!shouldLoadPlans) return;
  yield put(
    isStillOnScreen() ? SubscriptionActions.getSubscriptionsAttempt() : SubscriptionActions.getSubscriptionsError(null),
  );
}

/** If no plans can be loaded for the user's own number, for whatever reason, offers plans with a new number. */
function* getSubscriptions() {
  const isStillOnScreen = rememberScreen();
  const isNewContract = yield* select(({ flow }) => flow.announced?.flowType === 'ACQ');
  try {
    const found = yield* call(subscriptionApi.getSubscriptions);
    if (!isStillOnScreen()) {
      yield put(SubscriptionActions.getSubscriptionsError(null));
      return;
    }
    // Not before the response, because a plan from the previous list may still be open.
    yield put(FlowActions.setSubscriptionNotEligibleForRET(isNewContract));
    yield put(SubscriptionActions.getSubscriptionsSuccess(found));
    yield* call(navigate, 'SubscriptionListScreen');
  } catch (error) {
    const isRetry = rootNavigationService.getCurrentRoute()?.name === 'SubscriptionSwitchFlowScreen';
    if (isRetry) showAlert('danger', 'alert_error_message', 'SubscriptionSwitchFlowScreen');
    else if (isStillOnScreen()) yield* call(navigate, 'SubscriptionSwitchFlowScreen');
    yield put(SubscriptionActions.getSubscriptionsError(toApiError(error)));
  }
}

const getSubscription = createLoadAndOpenSaga(
  'SubscriptionScreen',
  ['SubscriptionListScreen'],
  function* ({ serviceName }: ActionOf<typeof SubscriptionActions.getSubscriptionAttempt>) {
    yield* syncContractType(yield* select(({ flow }) => flow.subscriptionNotEligibleForRET));
    return yield* call(subscriptionApi.getSubscription, serviceName);
  },
  SubscriptionActions.getSubscriptionSuccess,
  SubscriptionActions.getSubscriptionError,
);

export function watchSubscriptionActions() {
  watchLatest(SubscriptionActions.serviceOnlyEntryPoint, serviceOnlyEntryPoint);
  watchLatest(SubscriptionActions.continueOnBoardingServiceOnlyAttempt, continueOnBoarding);
  watchLatest(SubscriptionActions.continueOnBoardingServiceOnlyAndGetSubscriptions, continueOnBoarding);
  watchLatest(SubscriptionActions.getSubscriptionsAttempt, getSubscriptions);
  watchLatest(SubscriptionActions.getSubscriptionAttempt, getSubscription);
}
