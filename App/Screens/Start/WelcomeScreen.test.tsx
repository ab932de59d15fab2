import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { httpError, mockApi } from '../../../tools/mockApi';
import { renderScreen } from '../../../tools/renderScreen';
import { appConfig } from '../../Config/appConfig';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { storage } from '../../Platform/storage';
import { AppActions } from '../../Store/app';
import { store } from '../../Store/store';
import { WelcomeScreen } from './WelcomeScreen';

const FILE = `get ${appConfig.sca_landing_config}.json`;
const flex = { flexIsVisible: true, scaLandingSlider: [{ image: 'a.png' }] };
const closed = { showScaErrorBanner: true, scaErrorBannerText: 'Revenim', showNavLinkScaErrorBanner: true };
const closedRoute = ['ScaErrorScreen', { errorMessage: 'Revenim', showNavLinkScaErrorBanner: true }];

const navigate = jest.fn();
beforeEach(async () => {
  navigate.mockReset();
  rootNavigationService.setTopLevelNavigator({
    dispatch: ({ payload: { name, params } }: { payload: { name: string; params?: object } }) =>
      navigate(...(params ? [name, params] : [name])),
  } as never);
  await storage.clear();
});

test.each([
  // start, starts counted before (all, for Flex), landing file, route, counts after
  ['the first, with Flex', [null, null], flex, ['LandingScreen'], ['1', null]],
  ['the first, closed', [null, null], closed, closedRoute, ['1', null]],
  ['the second', ['1', null], flex, ['QuoFlexLandingScreen'], ['2', '1']],
  ['the third', ['2', '1'], flex, ['QuoFlexLandingScreen'], ['3', '2']],
  ['the fourth', ['3', '2'], flex, ['LandingScreen'], ['4', '3']],
  ['with Flex but no picture', ['1', null], { ...flex, scaLandingSlider: [null, {}] }, ['LandingScreen'], ['2', null]],
  ['without Flex', ['1', null], {}, ['LandingScreen'], ['2', null]],
  ['closed, with Flex', ['1', null], { ...flex, ...closed }, closedRoute, ['2', '1']],
  ['no file', ['1', null], httpError(500, ''), ['LandingScreen'], ['2', null]],
  ["somebody else's page", ['1', null], '<html>Wi-Fi</html>', ['LandingScreen'], ['2', null]],
] as const)('start: %s', async (_, before, file, route, after) => {
  const keys = ['@appOpeningsOnBoarding', '@appOpenings'];
  for (const [i, count] of before.entries()) if (count) await storage.setItem(keys[i], count);
  mockApi({ [FILE]: file });
  renderScreen(WelcomeScreen);
  act(() => void store.dispatch(AppActions.changeSplashStatus()));
  if (before[0] === null) fireEvent.press(await screen.findByText('Continuă'));
  await waitFor(() => expect(navigate.mock.calls).toEqual([route]));
  expect(await Promise.all(keys.map((key) => storage.getItem(key)))).toEqual(after);
});

test('a file with a wrong field is as good as the rest of it', async () => {
  const eshopConfig = {
    showPhonesTab: true,
    phonesTabRoles: null,
    simTabRoles: ['a'],
    prepaidSimTabRoles: ['a', null],
  };
  const wrong = { scaLandingSlider: null, scaErrorBannerText: { ro: 'Revenim' }, flexLink: 7 };
  mockApi({ [FILE]: { ...closed, ...wrong, flexIsVisible: 'yes', flexLandingBanner: 'a.png', eshopConfig } });
  renderScreen(WelcomeScreen);
  await waitFor(() => expect(store.getState().flexLanding.loading).toBe(false));
  expect(store.getState().flexLanding.data).toEqual({
    ...{ showScaErrorBanner: true, showNavLinkScaErrorBanner: true, flexLandingBanner: 'a.png' },
    eshopConfig: { showPhonesTab: true, simTabRoles: ['a'], prepaidSimTabRoles: ['a'] },
  });
});

test('a phone whose storage fails still starts', async () => {
  jest.mocked(storage.getItem).mockRejectedValueOnce(new Error('full'));
  mockApi({ [FILE]: flex });
  renderScreen(WelcomeScreen);
  await waitFor(() => expect(navigate.mock.calls).toEqual([['LandingScreen']]));
});

test('a start that a log-out has cut short leads nowhere', async () => {
  await storage.setItem('@appOpeningsOnBoarding', '1');
  mockApi({ [FILE]: {} });
  renderScreen(WelcomeScreen);
  screen.unmount();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(navigate).not.toHaveBeenCalled();
});
