import { CommonActions, type NavigationContainerRef, type ParamListBase } from '@react-navigation/native';
import type { RouteName } from './routeNames';

type Navigator = NavigationContainerRef<ParamListBase>;
let navigator: Navigator | undefined;

/** Moves between screens, from anywhere. Until the navigator is there, its calls do nothing. */
export const rootNavigationService = {
  setTopLevelNavigator(attached: Navigator) {
    navigator = attached;
  },
  getNavigator: () => navigator,
  getCurrentRoute: () => navigator?.getCurrentRoute(),
  /** A route that is already open is returned to: the screens above it go, and the parameters are merged. */
  navigate(name: RouteName, params?: object) {
    navigator?.dispatch(CommonActions.navigate(name, params, { pop: true, merge: true }));
  },
  goBack() {
    if (navigator?.canGoBack()) navigator.goBack();
  },
  /** Closes the screens over this one, but for the named. */
  closeScreensAbove(name: RouteName, kept: RouteName[]) {
    const state = navigator?.getRootState();
    const index = state?.routes.findIndex((route) => route.name === name) ?? -1;
    if (!state || index < 0) return;
    const isKept = (route: { name: string }, routeIndex: number) =>
      routeIndex <= index || kept.some((one) => one === route.name);
    const routes = state.routes.filter(isKept);
    if (routes.length === state.routes.length) return;
    navigator?.dispatch(CommonActions.reset({ ...state, routes, index: routes.length - 1 }));
  },
  /** Makes this route the only one. */
  resetTo(name: RouteName, params?: object) {
    navigator?.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }));
  },
};
