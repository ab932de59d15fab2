import type { ComponentType } from 'react';
import { lazyComponent } from '../Components/Frame/lazyComponent';
import { RESULTS, ROUTE_NAMES, type RouteName } from '../Navigation/routeNames';
import { NotBuiltScreen } from './NotBuiltScreen';
import { screens } from './screens';

export const FIRST_ROUTE: RouteName = 'WelcomeScreen';

/** Beneath them is what must not be gone back to, by a swipe either. */
const KEPT: RouteName[] = [...RESULTS, 'LandingScreen', 'DashboardScreen'];

type Files = Partial<Record<string, () => Promise<Record<string, ComponentType>>>>;

function componentOf(name: RouteName) {
  const load = (screens as Files)[name];
  return load && lazyComponent(() => load().then((file) => file[name]));
}

const built = new Map(ROUTE_NAMES.map((name) => [name, componentOf(name)]));

/** Loads the screen's file ahead of its first visit. */
export const preload = (name: RouteName) => built.get(name)?.preload();

export const routes = ROUTE_NAMES.map((name) => ({
  name,
  screen: built.get(name) ?? NotBuiltScreen,
  options: { gestureEnabled: !KEPT.includes(name) },
}));
