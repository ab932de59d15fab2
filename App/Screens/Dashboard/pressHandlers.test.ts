import { signIn } from '../../../test/signIn';
import { trayTagging } from '../../Analytics/trayTagging';
import type { ItemNavigation } from '../../Customer/dashboardContent';
import { nativeBridge } from '../../Platform/nativeBridge';
import { createStore } from '../../Shell/createStore';
import { handleRowPress, handleTilePress, openIdentitySelector, trackSelectorClosing } from './pressHandlers';

jest.mock('../../Theme/device', () => ({ ...jest.requireActual('../../Theme/device'), IS_ANDROID_DEVICE: true }));

const webPage: ItemNavigation = { type: 'webview', url: 'https://help.example/' };
const page = { page: 'https://help.example/' };

test.each<[string, ItemNavigation, boolean, object[]]>([
  ['Întrebări frecvente', { seeFaqsOnly: true }, false, [{ questions: { seeFaqsOnly: true } }]],
  ['SUPPORT', webPage, false, [{ questions: {} }, page]],
  ['Magazine Quorvel', webPage, false, [page]],
  [
    'Întrebări frecvente',
    { ...webPage, isSilverLoginRequired: true },
    true,
    [{ signInFor: '', title: 'Întrebări frecvente' }],
  ],
])('opens "%s" with the navigation %j', (title, navigation, isSeamless, targets) => {
  const requestLocation = jest.spyOn(nativeBridge, 'checkAndAskForLocationPermisionIfNeed');
  createStore();
  signIn({ isSeamless });
  const openTarget = jest.fn();
  handleRowPress({ extraInfo: { title, navigation } }, false, openTarget);
  expect(openTarget.mock.calls.map(([target]) => target).filter(Boolean)).toEqual(targets);
  expect(requestLocation).toHaveBeenCalledTimes(title === 'Magazine Quorvel' ? 1 : 0);
});

test('opens the game without a password sign-in', () => {
  createStore();
  signIn({ isSeamless: true });
  const openTarget = jest.fn();
  const navigation = { screenName: 'DashboardWebviewGamificationScreen', isSilverLoginRequired: true };
  handleTilePress({ navigation }, openTarget);
  expect(openTarget).toHaveBeenCalledWith({ game: true });
});

test('reports that the line selector was closed only if the user had opened it', () => {
  createStore();
  const onClosed = jest.spyOn(trayTagging, 'onIdentitySelectorClosed');
  trackSelectorClosing();
  expect(onClosed).not.toHaveBeenCalled();
  openIdentitySelector();
  trackSelectorClosing();
  trackSelectorClosing();
  expect(onClosed).toHaveBeenCalledTimes(1);
});
