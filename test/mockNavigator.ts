import { rootNavigationService } from '../App/Navigation/rootNavigationService';

type OnNavigate = (name: string, params?: object) => unknown;

/** Replaces the app's navigator. `onNavigate` is called with each screen that opens, or with "back". */
export const mockNavigator = (onNavigate: OnNavigate, currentRoute?: () => string) =>
  rootNavigationService.setTopLevelNavigator({
    dispatch: ({ payload: { name, params } }: { payload: { name: string; params?: object } }) =>
      params ? onNavigate(name, params) : onNavigate(name),
    canGoBack: () => true,
    goBack: () => onNavigate('back'),
    getCurrentRoute: () => currentRoute && { name: currentRoute() },
  } as never);
