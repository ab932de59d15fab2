import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { reportUnexpectedError } from '../Services/http/request';
import { pegaPlatformApi } from '../Services/pegaPlatform';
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
 * Sends the buyer's journey first, because the recommendations depend on it. Doesn't dispatch the shop's action for
 * this: that would cancel the request of a user who is just opening the list of plans.
 */
function* preGetPegaOffers() {
  yield* initBuyer();
  try {
    const buyer = yield* select(ProfileSelectors.selectPersonalInfo);
    yield* sendOnboarding(buyer, 'refresh', true);
  } catch (error) {
    reportUnexpectedError(error); // the request for the plans may still succeed
  }
  yield put(PegaPlatformActions.getPegaOffersAttempt());
}

/** Opens the first recommended plan, which the banner shows. */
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

export function watchPegaPlatformActions() {
  watchLatest(PegaPlatformActions.preGetPegaOffersAttempt, preGetPegaOffers);
  watchLatest(
    PegaPlatformActions.getPegaOffersAttempt,
    createRequestSaga(
      pegaPlatformApi.getPegaOffers,
      PegaPlatformActions.getPegaOffersSuccess,
      PegaPlatformActions.getPegaOffersError,
    ),
  );
  watchLatest(PegaPlatformActions.navigateToSubscriptionScreenFromPegaOffer, openOffer);
}
