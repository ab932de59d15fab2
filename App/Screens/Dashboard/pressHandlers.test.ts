import { signIn } from '../../../tools/signIn';
import type { ItemNavigation } from '../../Customer/dashboardContent';
import { nativeBridge } from '../../Platform/nativeBridge';
import { createStore } from '../../Shell/createStore';
import { handleRowPress, handleTilePress } from './pressHandlers';

jest.mock('../../Theme/device', () => ({ ...jest.requireActual('../../Theme/device'), IS_ANDROID_DEVICE: true }));

const asPage: ItemNavigation = { type: 'webview', url: 'https://help.example/' };
const page = { page: 'https://help.example/' };

test.each<[string, ItemNavigation, boolean, object[]]>([
  ['Întrebări frecvente', { seeFaqsOnly: true }, false, [{ questions: { seeFaqsOnly: true } }]],
  ['SUPPORT', asPage, false, [{ questions: {} }, page]],
  ['Magazine Quorvel', asPage, false, [page]],
  [
    'Întrebări frecvente',
    { ...asPage, isSilverLoginRequired: true },
    true,
    [{ signInFor: '', title: 'Întrebări frecvente' }],
  ],
])('opens "%s" with the navigation %j', (title, navigation, isSeamless, opened) => {
  const askForPlace = jest.spyOn(nativeBridge, 'checkAndAskForLocationPermisionIfNeed');
  createStore();
  signIn({ isSeamless });
  const open = jest.fn();
  handleRowPress({ extraInfo: { title, navigation } }, false, open);
  expect(open.mock.calls.map(([target]) => target).filter(Boolean)).toEqual(opened);
  expect(askForPlace).toHaveBeenCalledTimes(title === 'Magazine Quorvel' ? 1 : 0);
});

test('opens the game without a password sign-in', () => {
  createStore();
  signIn({ isSeamless: true });
  const open = jest.fn();
  const route = 'DashboardWebviewGamificationScreen';
  handleTilePress({ navigation: { screenName: route, isSilverLoginRequired: true } }, open);
  expect(open).toHaveBeenCalledWith({ route });
});
