import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { getPhoneNumber } from '../Customer/appUser';
import { getJourneyRole } from '../Customer/kinds';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { StandaloneRoute } from '../Navigation/routeParams';
import { reportUnexpectedError } from '../Services/http/request';
import { FlowActions } from '../Store/flow';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { ProfileActions, ProfileSelectors } from '../Store/profile';
import { beginPurchase } from '../Store/purchase';
import { SimReplacementActions } from '../Store/simReplacement';
import type { ActionOf } from '../Store/tools/slice';
import { VolteActions } from '../Store/volte';
import { call, select, watchLatest } from './tools/effects';
import { sendOnboarding } from './tools/onboarding';

const { navigate } = rootNavigationService;

/** Screens that need digital sales, with the actions that are dispatched before they open. */
export const ENTRY_POINTS = {
  ChangeYourNumberScreen: [],
  EshopDashboardScreen: [],
  OfferInAdvanceDetailsScreen: [OfferInAdvanceActions.checkOfferEligibilityAttempt()],
  OfferInAdvanceScreen: [],
  PrepaidStartScreen: [],
  RequireServiceScreen: [],
  SimReplacementScreen: [SimReplacementActions.getSimInfoAttempt()],
  VoLTEScreen: [VolteActions.getVolteAttempt()],
} satisfies { [Name in StandaloneRoute]?: Action[] };
const isEntryPoint = (name: string): name is keyof typeof ENTRY_POINTS => Object.hasOwn(ENTRY_POINTS, name);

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
  if (!isEntryPoint(screenName)) return;
  for (const action of ENTRY_POINTS[screenName]) yield put(action);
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
