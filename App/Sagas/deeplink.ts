import { buffers, eventChannel } from 'redux-saga';
import { put, take } from 'redux-saga/effects';
import { recordError } from '../Analytics/crashReporter';
import { handleLoggedInUserDeepLinkNavigation } from '../Navigation/deepLinks';
import { isPaused, waitForReturn } from '../Platform/appState';
import { type HostEvents, onHostEvent } from '../Platform/hostEvents';
import { DashboardActions } from '../Store/dashboard';
import { DeepLinkActions, DeepLinkSelectors } from '../Store/deeplink';
import { isStarting, NavigationActions } from '../Store/navigation';
import type { RootState } from '../Store/reducers';
import { call, select, watchLatest } from './tools/effects';

type Link = Partial<HostEvents['deepLinking']>;

const createDeepLinkChannel = () =>
  eventChannel<Link>((emit) => onHostEvent('deepLinking', (link) => emit({ ...link })), buffers.expanding());

/** Whether the operator has closed the app. Users can then only leave the error screen with its link, if it has one. */
const isClosedByOperator = ({ flexLanding, navigation }: RootState) =>
  flexLanding.data.showScaErrorBanner === true && navigation.currentRoute === 'ScaErrorScreen';

/** Whether the bank's page of an order is open. Links open no screen above it, because users could order again there. */
const isPayingOrder = ({ navigation: { currentRoute } }: RootState) =>
  currentRoute === 'NewCardScreen' || currentRoute === 'QuoFlexPayWithNewCardScreen';

const selectNavigationStatus = (state: RootState) => ({
  isLoggedIn: state.auth.isLoggedIn,
  mustWait: isStarting(state) || isClosedByOperator(state) || state.cart.isOrdering || isPayingOrder(state),
  isOnLanding: state.navigation.currentRoute === 'LandingScreen',
  hasDashboard:
    state.navigation.currentRoute === 'DashboardScreen' &&
    (state.dashboard.dashboardConfig !== null || state.dashboard.contentError === true),
});

/**
 * Opens links from the host. Signed-out users see the sign-in page first. Links that can't be opened yet stay in the
 * store, if necessary until the next start.
 */
export function* deepLinkSaga() {
  /**
   * Last link that was opened, or pending while the user was signed in. The sign-in page doesn't open for it again, unless
   * the user opens the link again.
   */
  let lastOfferedLink: string | null = null;

  function* followLink(link: string) {
    const { isLoggedIn } = yield* select(selectNavigationStatus);
    lastOfferedLink = link;
    if (isLoggedIn) yield put(DeepLinkActions.resetDeepLink());
    yield* call(handleLoggedInUserDeepLinkNavigation, isLoggedIn, link);
  }

  function* handleLink(link: Link) {
    lastOfferedLink = null;
    const { isLoggedIn, mustWait } = yield* select(selectNavigationStatus);
    if (!isLoggedIn || mustWait) yield put(DeepLinkActions.setLoggedInUserDeepLink(link));
    if (link.deeplinkurl && !mustWait) yield* followLink(link.deeplinkurl);
  }

  /** Opens a stored link once the landing screen or the dashboard has loaded. */
  function* followPendingLink() {
    const link = yield* select(DeepLinkSelectors.selectDeepLink);
    const { isLoggedIn, mustWait, isOnLanding, hasDashboard } = yield* select(selectNavigationStatus);
    if (!link || mustWait) return;
    if (isLoggedIn) lastOfferedLink = link;
    if (isLoggedIn ? hasDashboard : isOnLanding && link !== lastOfferedLink) yield* followLink(link);
  }

  function* handleInitialLink() {
    lastOfferedLink = null;
    yield* followPendingLink();
  }

  const linkChannel = yield* call(createDeepLinkChannel);
  watchLatest(DeepLinkActions.setInitialDeepLink, handleInitialLink);
  watchLatest(NavigationActions.setCurrentRoute, followPendingLink);
  watchLatest(DashboardActions.saveDiscovery, followPendingLink);
  watchLatest(DashboardActions.saveDiscoveryNonquorvel, followPendingLink);
  watchLatest(DashboardActions.discoveryFailure, followPendingLink);
  yield take(NavigationActions.setCurrentRoute.type); // by then, the store has been restored
  while (true) {
    const link: Link = yield take(linkChannel);
    try {
      // The host sends the link of a notification just before the app returns, which may close screens.
      if (isPaused()) yield* call(waitForReturn);
      yield* handleLink(link);
    } catch (error) {
      recordError(error);
    }
  }
}
