/*
 * Renders the welcome screen with a mocked landing file and navigator, and checks which route a
 * start opens and how the stored counters change. Further tests cover a partly invalid file,
 * failing storage and a log-out during the startup. Storage and the navigate mock are shared, so
 * both are emptied before each test; leftover counters would change the route.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { flushPromises, httpError, mockApi } from '../../../test/mockApi';
import { mockNavigator } from '../../../test/mockNavigator';
import { renderScreen } from '../../../test/renderScreen';
import { appConfig } from '../../Config/appConfig';
import { storage } from '../../Platform/storage';
import { AppActions } from '../../Store/app';
import { store } from '../../Store/store';
import { WelcomeScreen } from './WelcomeScreen';

const FILE = `get ${appConfig.sca_landing_config}.json`;
/**
 * Visible and with an image, because countFlexStart counts a start only if both are given.
 */
const flex = { flexIsVisible: true, scaLandingSlider: [{ image: 'a.png' }] };
const errorBanner = { showScaErrorBanner: true, scaErrorBannerText: 'Revenim', showNavLinkScaErrorBanner: true };
/**
 * The flag that triggers the banner isn't passed on, only the text and the link setting.
 */
const errorRoute = ['ScaErrorScreen', { errorMessage: 'Revenim', showNavLinkScaErrorBanner: true }];

const navigate = jest.fn();
beforeEach(async () => {
  navigate.mockReset();
  mockNavigator(navigate);
  await storage.clear();
});

// The fourth start raises the Flex counter from 2 to 3, which is above the limit of 2, so the
// normal landing page opens. An error banner takes precedence over Flex, but the Flex counter
// still rises.
test.each([
  // Start, stored counters before (all starts, Flex starts), landing file, route, counters after.
  ['first, with Flex', [null, null], flex, ['LandingScreen'], ['1', null]],
  ['first, with an error banner', [null, null], errorBanner, errorRoute, ['1', null]],
  ['second', ['1', null], flex, ['QuoFlexLandingScreen'], ['2', '1']],
  ['third', ['2', '1'], flex, ['QuoFlexLandingScreen'], ['3', '2']],
  ['fourth', ['3', '2'], flex, ['LandingScreen'], ['4', '3']],
  ['Flex without an image', ['1', null], { ...flex, scaLandingSlider: [null, {}] }, ['LandingScreen'], ['2', null]],
  ['no Flex', ['1', null], {}, ['LandingScreen'], ['2', null]],
  ['Flex and an error banner', ['1', null], { ...flex, ...errorBanner }, errorRoute, ['2', '1']],
  ['landing file can’t be loaded', ['1', null], httpError(500, ''), ['LandingScreen'], ['2', null]],
  ['sign-in page of a Wi-Fi network', ['1', null], '<html>Wi-Fi</html>', ['LandingScreen'], ['2', null]],
] as const)('opens the right screen at a start: %s', async (_, previousCounts, file, route, newCounts) => {
  jest.spyOn(console, 'error').mockImplementation();
  // In the order of the counters in the table.
  const keys = ['@appOpeningsOnBoarding', '@appOpenings'];
  // A null leaves the key unset, as on a new installation.
  for (const [i, count] of previousCounts.entries()) if (count) await storage.setItem(keys[i], count);
  mockApi({ [FILE]: file });
  renderScreen(WelcomeScreen);
  // The permission prompt waits for the splash to go, so without this the first starts would never
  // show the button pressed below.
  act(() => void store.dispatch(AppActions.changeSplashStatus()));
  // On a first start, navigation waits until the prompt is closed.
  if (previousCounts[0] === null) fireEvent.press(await screen.findByText('Continuă'));
  await waitFor(() => expect(navigate.mock.calls).toEqual([route]));
  expect(await Promise.all(keys.map((key) => storage.getItem(key)))).toEqual(newCounts);
});

test('ignores only the invalid fields of the landing file', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  // The invalid phonesTabRoles is dropped as a whole, while prepaidSimTabRoles loses only its null
  // element.
  const eshopConfig = {
    showPhonesTab: true,
    phonesTabRoles: null,
    simTabRoles: ['a'],
    prepaidSimTabRoles: ['a', null],
  };
  const invalidFields = { scaLandingSlider: null, scaErrorBannerText: { ro: 'Revenim' }, flexLink: 7 };
  mockApi({
    [FILE]: { ...errorBanner, ...invalidFields, flexIsVisible: 'yes', flexLandingBanner: 'a.png', eshopConfig },
  });
  renderScreen(WelcomeScreen);
  await waitFor(() => expect(store.getState().flexLanding.loading).toBe(false));
  expect(store.getState().flexLanding.data).toEqual({
    ...{ showScaErrorBanner: true, showNavLinkScaErrorBanner: true, flexLandingBanner: 'a.png' },
    eshopConfig: { showPhonesTab: true, simTabRoles: ['a'], prepaidSimTabRoles: ['a'] },
  });
});

test('starts even if the storage fails', async () => {
  // Hits the read of the start counter. The count is then unknown, so neither the prompt nor Flex
  // appears, although the file offers Flex.
  jest.mocked(storage.getItem).mockRejectedValueOnce(new Error('full'));
  mockApi({ [FILE]: flex });
  renderScreen(WelcomeScreen);
  await waitFor(() => expect(navigate.mock.calls).toEqual([['LandingScreen']]));
});

test('doesn’t navigate if a log-out interrupts the startup', async () => {
  // Makes this a second start, which would navigate without a prompt if the unmounting didn't stop
  // it.
  await storage.setItem('@appOpeningsOnBoarding', '1');
  mockApi({ [FILE]: {} });
  renderScreen(WelcomeScreen);
  // Stands for the log-out, while the startup is still waiting.
  screen.unmount();
  await flushPromises();
  expect(navigate).not.toHaveBeenCalled();
});
