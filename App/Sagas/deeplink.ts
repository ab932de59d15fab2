import { buffers, eventChannel } from 'redux-saga';
import { put, take } from 'redux-saga/effects';
import { recordError } from '../Analytics/crashReporter';
import { handleLoggedInUserDeepLinkNavigation } from '../Navigation/deepLinks';
import { type HostEvents, onHostEvent } from '../Platform/hostEvents';
import { DashboardActions } from '../Store/dashboard';
import { DeepLinkActions, DeepLinkSelectors } from '../Store/deeplink';
import { NavigationActions } from '../Store/navigation';
import type { RootState } from '../Store/reducers';
import { call, select, watchLatest } from './tools/effects';

type Link = Partial<HostEvents['deepLinking']>;

const createDeepLinkChannel = () =>
  eventChannel<Link>((emit) => onHostEvent('deepLinking', (link) => emit({ ...link })), buffers.expanding());

/** The operator has closed the app: only its own screen leads on, if anything does. */
const isClosedByOperator = ({ flexLanding, navigation }: RootState) =>
  flexLanding.data.showScaErrorBanner === true && navigation.currentRoute === 'ScaErrorScreen';

/** Without a route the host has closed the app's view: its next one starts anew. */
const selectNavigationStatus = (state: RootState) => ({
  isLoggedIn: state.auth.isLoggedIn,
  isStarting: [null, 'WelcomeScreen'].includes(state.navigation.currentRoute) || isClosedByOperator(state),
  isOnLanding: state.navigation.currentRoute === 'LandingScreen',
  // Its content may be there before the page to sign in has gone, which leads to the dashboard itself.
  hasDashboard:
    state.navigation.currentRoute !== 'SSOScreen' &&
    (state.dashboard.dashboardConfig !== null || state.dashboard.contentError === true),
});

/**
 * Decides when a link is followed. One that comes while the app runs is followed at once, by somebody signed out through
 * the page to sign in. Until it has reached its place it waits in the store, if need be for the next start.
 */
export function* deepLinkSaga() {
  /** The link that was followed last, or came for somebody signed in: the page to sign in doesn't open for it again. */
  let lastOfferedLink: string | null = null;

  function* followLink(link: string) {
    const { isLoggedIn } = yield* select(selectNavigationStatus);
    lastOfferedLink = link;
    if (isLoggedIn) yield put(DeepLinkActions.resetDeepLink());
    yield* call(handleLoggedInUserDeepLinkNavigation, isLoggedIn, link);
  }

  function* handleLink(link: Link) {
    const { isLoggedIn, isStarting } = yield* select(selectNavigationStatus);
    if (!isLoggedIn || isStarting) yield put(DeepLinkActions.setLoggedInUserDeepLink(link));
    if (link.deeplinkurl && !isStarting) yield* followLink(link.deeplinkurl);
  }

  /** The start has led to the landing screen, or the dashboard is there to go back to. */
  function* followPendingLink() {
    const link = yield* select(DeepLinkSelectors.selectDeepLink);
    const { isLoggedIn, isStarting, isOnLanding, hasDashboard } = yield* select(selectNavigationStatus);
    if (!link || isStarting) return;
    if (isLoggedIn) lastOfferedLink = link;
    if (isLoggedIn ? hasDashboard : isOnLanding && link !== lastOfferedLink) yield* followLink(link);
  }

  const linkChannel = yield* call(createDeepLinkChannel);
  yield watchLatest(DeepLinkActions.setInitialDeepLink, followPendingLink);
  yield watchLatest(NavigationActions.setCurrentRoute, followPendingLink);
  yield watchLatest(DashboardActions.saveDiscovery, followPendingLink);
  yield watchLatest(DashboardActions.saveDiscoveryNonquorvel, followPendingLink);
  yield watchLatest(DashboardActions.discoveryFailure, followPendingLink);
  yield take(NavigationActions.setCurrentRoute.type); // by then the stored state is there too
  while (true) {
    const link: Link = yield take(linkChannel);
    try {
      yield* handleLink(link);
    } catch (error) {
      recordError(error);
    }
  }
}
