import type { Action } from 'redux';
import { take } from 'redux-saga/effects';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import type { RouteName } from '../../Navigation/routeNames';
import { NavigationActions } from '../../Store/navigation';
import type { RootState } from '../../Store/reducers';
import { cancelOn, select } from './effects';

/** One opening of a screen; its next one has another key. */
function getCurrentRouteKey() {
  const { name, key = name } = rootNavigationService.getCurrentRoute() ?? {};
  return key;
}

/** Tells later whether the customer is still on this screen: an answer brings nobody back who has gone elsewhere. */
export function rememberScreen() {
  const initialRouteKey = getCurrentRouteKey();
  return () => getCurrentRouteKey() === initialRouteKey;
}

/** What has come of something waits for the customer on these screens: nobody is led away from a payment to hear it. */
export function* waitForScreen(...screens: RouteName[]) {
  const isOnScreen = ({ navigation: { currentRoute } }: RootState) =>
    currentRoute === null || screens.some((name) => name === currentRoute);
  while (!(yield* select(isOnScreen))) yield take(NavigationActions.setCurrentRoute.type);
}

/** A sheet that has closed is told nothing: it may be open for something else by then. */
export const cancelOnClose = <A>({ type }: { type: string }, worker: (action: A) => Generator) =>
  cancelOn((action: Action & { status?: boolean }) => action.type === type && !action.status, worker);
