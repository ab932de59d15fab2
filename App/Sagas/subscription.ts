import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { failureOf } from '../Services/request';
import { subscriptionApi } from '../Services/subscription';
import { FlowActions } from '../Store/flow';
import { ProfileSelectors } from '../Store/profile';
import { beginPurchase } from '../Store/purchase';
import type { ActionOf } from '../Store/slice';
import { SubscriptionActions as on } from '../Store/subscription';
import { announce, tell } from './tools/announce';
import { banner } from './tools/banner';
import { call, latest, select } from './tools/effects';
import { fromHere } from './tools/here';
import { opens } from './tools/opens';

const { navigate } = rootNavigationService;

/** Nothing of a purchase before goes on in that of a plan alone. */
export function* beginPlanPurchase() {
  beginPurchase('plan');
  yield put(FlowActions.setAbleToBuyAfterVetting(false));
}

function* serviceOnlyEntryPoint() {
  yield* beginPlanPurchase();
  const buyer = yield* select(ProfileSelectors.selectPersonalInfo);
  yield put(on.continueOnBoardingServiceOnlyAttempt(buyer, 'refresh', true));
}

type Announcement = ActionOf<
  (typeof on)['continueOnBoardingServiceOnlyAttempt' | 'continueOnBoardingServiceOnlyAndGetSubscriptions']
>;

/** The plans are those of the journey that the back end was told last. */
function* continueOnBoarding(action: Announcement) {
  const { formData, flowType } = action;
  const isNewContract = action.type === on.continueOnBoardingServiceOnlyAndGetSubscriptions.type;
  const isAwaited = isNewContract || ('getSubscriptions' in action && action.getSubscriptions);
  const isHere = fromHere();
  try {
    yield* tell(formData, flowType);
  } catch (error) {
    if (!isAwaited) return;
    yield put(on.getSubscriptionsError(failureOf(error)));
    yield banner('danger', 'alert_error_message', 'EshopDashboardScreen', 'SubscriptionSwitchFlowScreen');
    return;
  }
  if (!isAwaited) return;
  yield put(isHere() ? on.getSubscriptionsAttempt() : on.getSubscriptionsError(null));
}

/** Whatever the reason, a customer without plans is led to those with a new number. */
function* getSubscriptions() {
  const isHere = fromHere();
  const isNewContract = yield* select(({ flow }) => flow.announced?.flowType === 'ACQ');
  try {
    const found = yield* call(subscriptionApi.getSubscriptions);
    yield put(FlowActions.setSubscriptionNotEligibleForRET(isNewContract)); // a page of the former list may lie below
    yield put(on.getSubscriptionsSuccess(found));
    if (isHere()) yield* call(navigate, 'SubscriptionListScreen');
  } catch (error) {
    const isAgain = rootNavigationService.getCurrentRoute()?.name === 'SubscriptionSwitchFlowScreen';
    if (isAgain) yield banner('danger', 'alert_error_message', 'SubscriptionSwitchFlowScreen');
    else if (isHere()) yield* call(navigate, 'SubscriptionSwitchFlowScreen');
    yield put(on.getSubscriptionsError(failureOf(error)));
  }
}

const getSubscription = opens(
  'SubscriptionScreen',
  ['SubscriptionListScreen'],
  function* ({ serviceName }: ActionOf<typeof on.getSubscriptionAttempt>) {
    yield* announce(yield* select(({ flow }) => flow.subscriptionNotEligibleForRET));
    return yield* call(subscriptionApi.getSubscription, serviceName);
  },
  on.getSubscriptionSuccess,
  on.getSubscriptionError,
);

export function* watchSubscriptionActions() {
  yield latest(on.serviceOnlyEntryPoint, serviceOnlyEntryPoint);
  yield latest(on.continueOnBoardingServiceOnlyAttempt, continueOnBoarding);
  yield latest(on.continueOnBoardingServiceOnlyAndGetSubscriptions, continueOnBoarding);
  yield latest(on.getSubscriptionsAttempt, getSubscriptions);
  yield latest(on.getSubscriptionAttempt, getSubscription);
}
