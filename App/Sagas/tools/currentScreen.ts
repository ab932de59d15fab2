import type { Action } from 'redux';
import { take } from 'redux-saga/effects';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import type { RouteName } from '../../Navigation/routeNames';
import { NavigationActions } from '../../Store/navigation';
import type { RootState } from '../../Store/reducers';
import { cancelOn, select } from './effects';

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

/** Waits until one of these screens is open, so that showing a result doesn't interrupt, for example, a payment. */
export function* waitForScreen(...screens: RouteName[]) {
  const isOnScreen = ({ navigation: { currentRoute } }: RootState) =>
    currentRoute === null || screens.some((name) => name === currentRoute);
  while (!(yield* select(isOnScreen))) yield take(NavigationActions.setCurrentRoute.type);
}

/** Cancels the worker when the sheet closes, because it may be open for something else when the response arrives. */
export const cancelOnClose = <A>({ type }: { type: string }, worker: (action: A) => Generator) =>
  cancelOn((action: Action & { status?: boolean }) => action.type === type && !action.status, worker);
