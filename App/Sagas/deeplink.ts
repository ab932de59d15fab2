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

const hostLinks = () =>
  eventChannel<Link>((emit) => onHostEvent('deepLinking', (link) => emit({ ...link })), buffers.expanding());

/** The operator has closed the app: only its own screen leads on, if anything does. */
const isClosed = ({ flexLanding, navigation }: RootState) =>
  flexLanding.data.showScaErrorBanner === true && navigation.currentRoute === 'ScaErrorScreen';

/** Without a route the host has closed the app's view: its next one starts anew. */
const whereabouts = (state: RootState) => ({
  isLoggedIn: state.auth.isLoggedIn,
  isStarting: [null, 'WelcomeScreen'].includes(state.navigation.currentRoute) || isClosed(state),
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
  let offered: string | null = null;

  function* follow(link: string) {
    const { isLoggedIn } = yield* select(whereabouts);
    offered = link;
    if (isLoggedIn) yield put(DeepLinkActions.resetDeepLink());
    yield* call(handleLoggedInUserDeepLinkNavigation, isLoggedIn, link);
  }

  function* receive(link: Link) {
    const { isLoggedIn, isStarting } = yield* select(whereabouts);
    if (!isLoggedIn || isStarting) yield put(DeepLinkActions.setLoggedInUserDeepLink(link));
    if (link.deeplinkurl && !isStarting) yield* follow(link.deeplinkurl);
  }

  /** The start has led to the landing screen, or the dashboard is there to go back to. */
  function* followWaiting() {
    const link = yield* select(DeepLinkSelectors.selectDeepLink);
    const { isLoggedIn, isStarting, isOnLanding, hasDashboard } = yield* select(whereabouts);
    if (!link || isStarting) return;
    if (isLoggedIn) offered = link;
    if (isLoggedIn ? hasDashboard : isOnLanding && link !== offered) yield* follow(link);
  }

  const links = yield* call(hostLinks);
  yield watchLatest(DeepLinkActions.setInitialDeepLink, followWaiting);
  yield watchLatest(NavigationActions.setCurrentRoute, followWaiting);
  yield watchLatest(DashboardActions.saveDiscovery, followWaiting);
  yield watchLatest(DashboardActions.saveDiscoveryNonquorvel, followWaiting);
  yield watchLatest(DashboardActions.discoveryFailure, followWaiting);
  yield take(NavigationActions.setCurrentRoute.type); // by then the stored state is there too
  while (true) {
    const link: Link = yield take(links);
    try {
      yield* receive(link);
    } catch (error) {
      recordError(error);
    }
  }
}
