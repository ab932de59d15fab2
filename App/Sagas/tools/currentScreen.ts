import { put, take } from 'redux-saga/effects';
import { isWindowOpen, waitUntilWindowsClose } from 'rn-qlx-foundation/Components/windowStack';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import type { AlertRoute, RouteName } from '../../Navigation/routeNames';
import { type Alert, AlertActions } from '../../Store/alert';
import { isStarting, NavigationActions } from '../../Store/navigation';
import type { RootState } from '../../Store/reducers';
import { call, select } from './effects';

const { getCurrentRouteKey } = rootNavigationService;

/** Returns a function that tells whether the user is still on this screen. Check it before navigating after a delay. */
export function rememberScreen() {
  const initialRouteKey = getCurrentRouteKey();
  return () => getCurrentRouteKey() === initialRouteKey;
}

/** Whether one of these screens is open. None is while the host has closed the app's view. */
export const isOnScreen =
  (...screens: RouteName[]) =>
  ({ navigation: { currentRoute } }: RootState) =>
    screens.some((name) => name === currentRoute);

/**
 * Waits until one of these screens is open, so that showing a result doesn't interrupt, for example, a payment. The
 * dashboard's sheets must be closed, too, because users also pay in them.
 */
export function* waitForScreen(...screens: RouteName[]) {
  do {
    while (!(yield* select(isOnScreen(...screens)))) yield take(NavigationActions.setCurrentRoute.type);
    const isOnDashboard = yield* select(({ navigation }) => navigation.currentRoute === 'DashboardScreen');
    if (isOnDashboard && isWindowOpen()) yield* call(waitUntilWindowsClose);
  } while (!(yield* select(isOnScreen(...screens))));
}

/** Waits until a screen is open. None is during a start, or while the host has closed the app's view. */
export function* waitForView() {
  while (yield* select(isStarting)) yield take(NavigationActions.setCurrentRoute.type);
}

/** Screens on which a message doesn't interrupt anything. */
export const MAIN_SCREENS: AlertRoute[] = [
  'DashboardScreen',
  'TopUpDashboardScreen',
  'RoamingScreen',
  'ChangeYourNumberScreen',
  'QuorvelTvScreen',
  'AvailableQtvOptionsScreen',
  'SimReplacementScreen',
  'RequireServiceScreen',
  'VoLTEScreen',
];

/** Whether the open screen shows an alert. */
const isAlertVisible = ({ alert, navigation: { currentRoute } }: RootState) =>
  alert.messageLabel !== '' && alert.allowedRoutes.some((name) => name === currentRoute);

/**
 * Shows an alert as soon as one of `screens` is open, nothing covers it, and the user has read the previous alert. A
 * function returns the text for that time.
 */
export function* showAlertOn(
  screens: readonly AlertRoute[],
  type: Alert['type'],
  message: string | ((state: RootState) => string),
) {
  const canShow = (state: RootState) => !isAlertVisible(state) && isOnScreen(...screens)(state);
  do {
    while (!(yield* select(canShow)))
      yield take([NavigationActions.setCurrentRoute.type, AlertActions.clearAlertMessage.type]);
    yield* call(waitUntilWindowsClose); // a sheet would cover the alert
  } while (!(yield* select(canShow)));
  const messageLabel = typeof message === 'string' ? message : yield* select(message);
  // Not with `showAlertText`: in unit tests, an alert of the previous test would appear in the store of the next one.
  yield put(AlertActions.showAlertMessage({ type, messageLabel, allowedRoutes: [...screens] }));
}
