import { take } from 'redux-saga/effects';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import type { RouteName } from '../../Navigation/routeNames';
import { NavigationActions } from '../../Store/navigation';
import type { RootState } from '../../Store/reducers';
import { select } from './effects';

/** Returns a key that is different each time a screen opens. */
function getCurrentRouteKey() {
  const { name, key = name } = rootNavigationService.getCurrentRoute() ?? {};
  return key;
}

/** Returns a function that tells whether the user is still on this screen. Check it before navigating after a delay. */
export function rememberScreen() {
  const initialRouteKey = getCurrentRouteKey();
  return () => getCurrentRouteKey() === initialRouteKey;
}

/**
 * Whether one of these screens is open. None is while the host has closed the app's view, although the script keeps
 * running. Always true before there is a navigator, as in unit tests.
 */
export const isOnScreen =
  (...screens: RouteName[]) =>
  ({ navigation: { currentRoute, navigation } }: RootState) =>
    (currentRoute === null && navigation === null) || screens.some((name) => name === currentRoute);

/** Waits until one of these screens is open, so that showing a result doesn't interrupt, for example, a payment. */
export function* waitForScreen(...screens: RouteName[]) {
  while (!(yield* select(isOnScreen(...screens)))) yield take(NavigationActions.setCurrentRoute.type);
}
