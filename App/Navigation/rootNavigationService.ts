import { CommonActions, type NavigationContainerRef, type ParamListBase } from '@react-navigation/native';
import type { RouteName } from './routeNames';
import type { Destination } from './routeParams';

type Navigator = NavigationContainerRef<ParamListBase>;
let navigator: Navigator | undefined;

/** Navigation for any part of the app. Does nothing while the app has no open view, or its navigator isn't ready. */
export const rootNavigationService = {
  setTopLevelNavigator(newNavigator?: Navigator) {
    navigator = newNavigator;
  },
  getNavigator: () => navigator,
  getCurrentRoute: () => navigator?.getCurrentRoute(),
  /** Returns a key that is different each time a screen opens. */
  getCurrentRouteKey() {
    const { name, key = name } = rootNavigationService.getCurrentRoute() ?? {};
    return key;
  },
  /** If the route is already open, returns to it: closes the screens above it and merges the parameters. */
  navigate(...[name, params]: Destination) {
    navigator?.dispatch(CommonActions.navigate(name, params, { pop: true, merge: true }));
  },
  goBack() {
    if (navigator?.canGoBack()) navigator.goBack();
  },
  closeScreensAbove(name: RouteName, keptRoutes: RouteName[]) {
    const state = navigator?.getRootState();
    const index = state?.routes.findIndex((route) => route.name === name) ?? -1;
    if (!state || index < 0) return;
    const isKept = (route: { name: string }, routeIndex: number) =>
      routeIndex <= index || keptRoutes.some((one) => one === route.name);
    const routes = state.routes.filter(isKept);
    if (routes.length === state.routes.length) return;
    navigator?.dispatch(CommonActions.reset({ ...state, routes, index: routes.length - 1 }));
  },
  /** Closes all screens and opens this one. */
  resetTo(...[name, params]: Destination) {
    navigator?.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }));
  },
};
