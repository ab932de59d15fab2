import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { type AppUser, phoneNumber } from '../Customer/appUser';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { isRouteName, type RouteName } from '../Navigation/routeNames';
import { CartActions } from '../Store/cart';
import { FlowActions } from '../Store/flow';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { ProductDetailsActions } from '../Store/productDetails';
import { ProfileActions, ProfileSelectors } from '../Store/profile';
import { SimReplacementActions } from '../Store/simReplacement';
import type { ActionOf } from '../Store/slice';
import { VolteActions } from '../Store/volte';
import { call, latest, select } from './tools/effects';

const { navigate } = rootNavigationService;

/** The screens that open so, each with what it needs at once: that is asked for before it opens. */
export const ENTRY_POINTS: { [Name in RouteName]?: Action[] } = {
  ChangeYourNumberScreen: [],
  EshopDashboardScreen: [],
  OfferInAdvanceDetailsScreen: [OfferInAdvanceActions.checkOfferEligibilityAttempt()],
  OfferInAdvanceScreen: [],
  PrepaidStartScreen: [],
  RequireServiceScreen: [],
  SimReplacementScreen: [SimReplacementActions.getSimInfoAttempt()],
  VoLTEScreen: [VolteActions.getVolteAttempt()],
};

/** Whoever has an account but no contract is a new customer, whatever role they have. */
function roleOf({ isSeamless, webUser, legacyRole }: AppUser) {
  if (!isSeamless && !webUser.contact_id) return 'nonQLUser';
  return legacyRole ? legacyRole.userRole : webUser.user_role;
}

/** Who comes, and on which journey. */
export function* announceBuyer() {
  const user = yield* select(({ auth }) => auth.user);
  const number = phoneNumber(user);
  const role = user && roleOf(user);
  if (number) yield put(ProfileActions.saveMsisdn(number));
  if (role) yield put(FlowActions.setAppFlow(role));
}

/** Opens the screen at once; the buyer's profile is known a little later. */
function* handlePrimeEntryPoints({ screenName }: ActionOf<typeof FlowActions.handlePrimeEntryPoints>) {
  yield* announceBuyer();
  yield put(ProfileActions.getUserProfileAttempt());

  if (screenName === 'EshopFlexPromoList') yield put(FlowActions.phoneToServiceEntryPoint(true));
  const needed = isRouteName(screenName) && ENTRY_POINTS[screenName];
  if (!needed) return;
  for (const action of needed) yield put(action);
  yield* call(navigate, screenName as RouteName);
}

function* phoneToServiceEntryPoint({ showFlexPromoPhones }: ActionOf<typeof FlowActions.phoneToServiceEntryPoint>) {
  const buyer = yield* select(ProfileSelectors.selectPersonalInfo);
  yield put(FlowActions.setAbleToBuyAfterVetting(false));
  yield put(FlowActions.setVettingACQ(false));
  yield put(CartActions.setIsServiceOnlyFlow(false));
  yield put(CartActions.setIsSimOnlyFlow(false));
  yield put(CartActions.setIsMifiFlow(false));
  yield put(ProductDetailsActions.setIsRequestingNewContractNumber(false));
  yield put(ProfileActions.savePersonalInfoAttempt(buyer, 'refresh'));
  // Said either way: a list that is open already keeps the parameters that it isn't given.
  yield* call(navigate, 'ProductListingScreen', { showFlexPromoPhones: showFlexPromoPhones || undefined });
}

export function* watchFlowActions() {
  yield latest(FlowActions.handlePrimeEntryPoints, handlePrimeEntryPoints);
  yield latest(FlowActions.phoneToServiceEntryPoint, phoneToServiceEntryPoint);
}
