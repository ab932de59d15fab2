import { buffers, eventChannel } from 'redux-saga';
import { put, take } from 'redux-saga/effects';
import { recordError } from '../Analytics/crashReporter';
import { handleLoggedInUserDeepLinkNavigation } from '../Navigation/deepLinks';
import { type HostEvents, onHostEvent } from '../Platform/hostEvents';
import { DeepLinkActions } from '../Store/deeplink';
import { NavigationActions } from '../Store/navigation';
import { call, select } from './effects';

type Link = Partial<HostEvents['deepLinking']>;

const hostLinks = () =>
  eventChannel<Link>((emit) => onHostEvent('deepLinking', (link) => emit({ ...link })), buffers.expanding());

function* follow(link: Link) {
  const isLoggedIn = yield* select(({ auth }) => auth.isLoggedIn);
  // Then the landing screen or the dashboard follows it, as soon as the start has led there.
  const isStarting = yield* select(({ navigation }) => navigation.currentRoute === 'WelcomeScreen');
  if (!isLoggedIn || isStarting) yield put(DeepLinkActions.setLoggedInUserDeepLink(link));
  if (link.deeplinkurl && !isStarting) yield* call(handleLoggedInUserDeepLinkNavigation, isLoggedIn, link.deeplinkurl);
}

export function* deepLinkSaga() {
  const links = yield* call(hostLinks);
  yield take(NavigationActions.setCurrentRoute.type); // by then the stored state is there too
  while (true) {
    const link: Link = yield take(links);
    try {
      yield* follow(link);
    } catch (error) {
      recordError(error);
    }
  }
}
