import { runSafely } from '../Analytics/runSafely';
import { setBackPressed } from '../Navigation/overlayFlags';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { ROUTES_WITHOUT_BACK, type RouteName } from '../Navigation/routeNames';
import { nativeBridge } from '../Platform/nativeBridge';
import { store } from '../Store/store';

const ROOT_SCREENS: RouteName[] = ['DashboardScreen', 'WelcomeScreen', 'LandingScreen', 'RoamingScreen'];

/** Handles the back key on screens that it must not close. Returns false if the navigator should go back. */
export function handleBackPress(): boolean {
  const state = store.getState();
  if (state.cart.isOrdering) return true;
  const { trayVisible, IDSVisible, AdobeVisible } = state.dashboard;
  const route = rootNavigationService.getCurrentRoute()?.name as RouteName;
  const isResult = ROUTES_WITHOUT_BACK.includes(route);
  if (!isResult && !ROOT_SCREENS.includes(route)) return false;
  if (route === 'RoamingScreen' && !IDSVisible) return false;

  const isForOverlay = trayVisible || IDSVisible || (route === 'DashboardScreen' && AdobeVisible);
  if (isResult || isForOverlay) setBackPressed(true);
  else runSafely(nativeBridge.minimizeApp);
  return true;
}
