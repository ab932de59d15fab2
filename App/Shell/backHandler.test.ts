import { setOverlayShown } from '../Navigation/overlayFlags';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { hostBridge } from '../Platform/hostBridge';
import { handleBackPress } from './backHandler';
import { createStore } from './createStore';

jest.mock('../Platform/hostEvents', () => ({ onHostEvent: jest.fn() }));
jest.mock('../Platform/hostBridge', () => ({ hostBridge: { minimizeApp: jest.fn() } }));

test.each([
  // route, open overlay, outcome
  ['BillingScreen', 'trayVisible', 'back'],
  ['RoamingScreen', undefined, 'back'],
  ['RoamingScreen', 'IDSVisible', 'overlay'],
  ['DashboardScreen', undefined, 'minimized'],
  ['DashboardScreen', 'AdobeVisible', 'overlay'],
  ['DashboardScreen', 'trayVisible', 'overlay'],
  ['LandingScreen', 'AdobeVisible', 'minimized'],
  ['QuoFlexOrderSuccessScreen', undefined, 'overlay'],
] as const)('handles the back key on %s (open overlay: %s): %s', (name, overlay, outcome) => {
  const store = createStore();
  rootNavigationService.setTopLevelNavigator({ getCurrentRoute: () => ({ name }) } as never);
  if (overlay) setOverlayShown(overlay, true);
  jest.mocked(hostBridge.minimizeApp).mockClear();
  expect(handleBackPress()).toBe(outcome !== 'back');
  handleBackPress(); // a second tap changes nothing
  expect(store.getState().dashboard.backPressed).toBe(outcome === 'overlay');
  expect(hostBridge.minimizeApp).toHaveBeenCalledTimes(outcome === 'minimized' ? 2 : 0);
});

test('resets earlier taps on the back key when an overlay opens', () => {
  const store = createStore();
  rootNavigationService.setTopLevelNavigator({ getCurrentRoute: () => ({ name: 'ScaErrorScreen' }) } as never);
  handleBackPress();
  setOverlayShown('trayVisible', true);
  expect(store.getState().dashboard).toMatchObject({ trayVisible: true, backPressed: false });
});
