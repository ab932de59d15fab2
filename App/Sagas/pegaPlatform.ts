import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { pegaPlatformApi } from '../Services/pegaPlatform';
import { reportUnexpectedError } from '../Services/request';
import { FlowActions } from '../Store/flow';
import { PegaPlatformActions, PegaPlatformSelectors } from '../Store/pegaPlatform';
import { ProfileActions, ProfileSelectors } from '../Store/profile';
import { SubscriptionActions } from '../Store/subscription';
import { initBuyer } from './flow';
import { beginPlanPurchase } from './subscription';
import { call, select, watchLatest } from './tools/effects';
import { sendOnboarding } from './tools/onboarding';
import { createRequestSaga } from './tools/requestSaga';

/**
 * What is recommended depends on who asks, and on which journey. That is told by a call of its own: the customer may be
 * opening the list of plans already, whose announcement a second one would replace.
 */
function* preGetPegaOffers() {
  yield* initBuyer();
  try {
    const buyer = yield* select(ProfileSelectors.selectPersonalInfo);
    yield* sendOnboarding(buyer, 'refresh', true);
  } catch (error) {
    reportUnexpectedError(error); // the plans may come all the same
  }
  yield put(PegaPlatformActions.getPegaOffersAttempt());
}

/** The page shows the first of them, as the banner does. */
function* openOffer() {
  const services = (yield* select(PegaPlatformSelectors.selectPegaOffers)) ?? [];
  yield* initBuyer();
  yield put(ProfileActions.getUserProfileAttempt());
  yield* beginPlanPurchase();
  yield put(FlowActions.setSubscriptionNotEligibleForRET(false));
  const buyer = yield* select(ProfileSelectors.selectPersonalInfo);
  yield put(SubscriptionActions.continueOnBoardingServiceOnlyAttempt(buyer, 'refresh', false));
  yield put(SubscriptionActions.getSubscriptionSuccess({ services }));
  yield* call(rootNavigationService.navigate, 'SubscriptionScreen');
}

export function* watchPegaPlatformActions() {
  yield watchLatest(PegaPlatformActions.preGetPegaOffersAttempt, preGetPegaOffers);
  yield watchLatest(
    PegaPlatformActions.getPegaOffersAttempt,
    createRequestSaga(
      pegaPlatformApi.getPegaOffers,
      PegaPlatformActions.getPegaOffersSuccess,
      PegaPlatformActions.getPegaOffersError,
    ),
  );
  yield watchLatest(PegaPlatformActions.navigateToSubscriptionScreenFromPegaOffer, openOffer);
}
