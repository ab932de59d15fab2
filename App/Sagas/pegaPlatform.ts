import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { pegaPlatformApi } from '../Services/pegaPlatform';
import { failureOf } from '../Services/request';
import { FlowActions } from '../Store/flow';
import { PegaPlatformActions as on, PegaPlatformSelectors } from '../Store/pegaPlatform';
import { ProfileActions, ProfileSelectors } from '../Store/profile';
import { SubscriptionActions } from '../Store/subscription';
import { announceBuyer } from './flow';
import { beginPlanPurchase } from './subscription';
import { tell } from './tools/announce';
import { asks } from './tools/asks';
import { call, latest, select } from './tools/effects';

/**
 * What is recommended depends on who asks, and on which journey. That is told by a call of its own: the customer may be
 * opening the list of plans already, whose announcement a second one would replace.
 */
function* preGetPegaOffers() {
  yield* announceBuyer();
  try {
    const buyer = yield* select(ProfileSelectors.selectPersonalInfo);
    yield* tell(buyer, 'refresh', true);
  } catch (error) {
    failureOf(error); // the plans may come all the same
  }
  yield put(on.getPegaOffersAttempt());
}

/** The page shows the first of them, as the banner does. */
function* openOffer() {
  const services = (yield* select(PegaPlatformSelectors.selectPegaOffers)) ?? [];
  yield* announceBuyer();
  yield put(ProfileActions.getUserProfileAttempt());
  yield* beginPlanPurchase();
  yield put(FlowActions.setSubscriptionNotEligibleForRET(false));
  const buyer = yield* select(ProfileSelectors.selectPersonalInfo);
  yield put(SubscriptionActions.continueOnBoardingServiceOnlyAttempt(buyer, 'refresh', false));
  yield put(SubscriptionActions.getSubscriptionSuccess({ services }));
  yield* call(rootNavigationService.navigate, 'SubscriptionScreen');
}

export function* watchPegaPlatformActions() {
  yield latest(on.preGetPegaOffersAttempt, preGetPegaOffers);
  yield latest(
    on.getPegaOffersAttempt,
    asks(pegaPlatformApi.getPegaOffers, on.getPegaOffersSuccess, on.getPegaOffersError),
  );
  yield latest(on.navigateToSubscriptionScreenFromPegaOffer, openOffer);
}
