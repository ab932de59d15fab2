import { rootNavigationService } from '../App/Navigation/rootNavigationService';

/** In the place of the app's navigator: tells the name of each screen that is opened. */
export const mockNavigator = (onNavigate: (name: string) => unknown, currentRoute?: () => string) =>
  rootNavigationService.setTopLevelNavigator({
    dispatch: ({ payload }: { payload: { name: string } }) => onNavigate(payload.name),
    getCurrentRoute: () => currentRoute && { name: currentRoute() },
  } as never);
