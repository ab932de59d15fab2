import { rootNavigationService } from '../App/Navigation/rootNavigationService';

/** Replaces the app's navigator. `onNavigate` receives the name of each screen that opens. */
export const mockNavigator = (onNavigate: (name: string) => unknown, currentRoute?: () => string) =>
  rootNavigationService.setTopLevelNavigator({
    dispatch: ({ payload }: { payload: { name: string } }) => onNavigate(payload.name),
    canGoBack: () => false,
    getCurrentRoute: () => currentRoute && { name: currentRoute() },
  } as never);
