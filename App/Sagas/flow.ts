import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { getPhoneNumber } from '../Customer/appUser';
import { getJourneyRole } from '../Customer/kinds';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { isStandaloneRoute, type StandaloneRoute } from '../Navigation/routeParams';
import { reportUnexpectedError } from '../Services/request';
import { FlowActions } from '../Store/flow';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { ProfileActions, ProfileSelectors } from '../Store/profile';
import { beginPurchase } from '../Store/purchase';
import { SimReplacementActions } from '../Store/simReplacement';
import type { ActionOf } from '../Store/slice';
import { VolteActions } from '../Store/volte';
import { call, select, watchLatest } from './tools/effects';
import { sendOnboarding } from './tools/onboarding';

const { navigate } = rootNavigationService;

/** Screens that need digital sales, with the actions that are dispatched before they open. */
export const ENTRY_POINTS: { [Name in StandaloneRoute]?: Action[] } = {
  ChangeYourNumberScreen: [],
  EshopDashboardScreen: [],
  OfferInAdvanceDetailsScreen: [OfferInAdvanceActions.checkOfferEligibilityAttempt()],
  OfferInAdvanceScreen: [],
  PrepaidStartScreen: [],
  RequireServiceScreen: [],
  SimReplacementScreen: [SimReplacementActions.getSimInfoAttempt()],
  VoLTEScreen: [VolteActions.getVolteAttempt()],
};

/** Stores the user's number and journey for a purchase. */
export function* initBuyer() {
  const user = yield* select(({ auth }) => auth.user);
  const number = getPhoneNumber(user);
  const role = user && getJourneyRole(user);
  if (number) yield put(ProfileActions.saveMsisdn(number));
  if (role) yield put(FlowActions.setAppFlow(role));
}

/** Opens the screen without waiting for the buyer's profile. */
function* handlePrimeEntryPoints({ screenName }: ActionOf<typeof FlowActions.handlePrimeEntryPoints>) {
  yield* initBuyer();
  yield put(ProfileActions.getUserProfileAttempt());

  if (screenName === 'EshopFlexPromoList') yield put(FlowActions.phoneToServiceEntryPoint(true));
  if (!isStandaloneRoute(screenName)) return;
  const initialActions = ENTRY_POINTS[screenName];
  if (!initialActions) return;
  for (const action of initialActions) yield put(action);
  yield* call(navigate, screenName);
}

function* phoneToServiceEntryPoint({ showFlexPromoPhones }: ActionOf<typeof FlowActions.phoneToServiceEntryPoint>) {
  yield put(FlowActions.setAbleToBuyAfterVetting(false));
  beginPurchase('phone');
  // Always set, because a list that is already open keeps its other parameters.
  yield* call(navigate, 'ProductListingScreen', { showFlexPromoPhones: showFlexPromoPhones || undefined });
  try {
    yield* sendOnboarding(yield* select(ProfileSelectors.selectPersonalInfo), 'refresh');
  } catch (error) {
    reportUnexpectedError(error); // the data is sent again before a phone's plans are shown
  }
}

export function watchFlowActions() {
  watchLatest(FlowActions.handlePrimeEntryPoints, handlePrimeEntryPoints);
  watchLatest(FlowActions.phoneToServiceEntryPoint, phoneToServiceEntryPoint);
}
