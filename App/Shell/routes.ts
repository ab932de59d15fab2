import type { ComponentType } from 'react';
import { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';
import { ROUTE_NAMES, ROUTES_WITHOUT_BACK, type RouteName } from '../Navigation/routeNames';
import { Colors } from '../Theme/AppTheme';
import { screens } from './screens';

export const FIRST_ROUTE = 'WelcomeScreen' satisfies RouteName;

/** The user must not return to the screens below these, not even with a swipe. */
const SCREENS_WITHOUT_BACK_SWIPE: RouteName[] = [...ROUTES_WITHOUT_BACK, 'LandingScreen', 'DashboardScreen'];

/** Black, so that the area behind the system bar matches the camera. */
const CAMERA_SCREENS: RouteName[] = ['CameraScreen', 'CameraScreenScanRegCode', 'ScanBarCodeScreen'];

const screenLoaders: Record<RouteName, () => Promise<Record<string, ComponentType>>> = screens;

export const routes = ROUTE_NAMES.map((name) => ({
  name,
  screen: lazyComponent(() => screenLoaders[name]().then((file) => file[name])),
  options: {
    gestureEnabled: !SCREENS_WITHOUT_BACK_SWIPE.includes(name),
    contentStyle: CAMERA_SCREENS.includes(name) && { backgroundColor: Colors.qlBlack },
  },
}));

export const preloadScreen = (name: RouteName) => routes.find((route) => route.name === name)?.screen.preload();
