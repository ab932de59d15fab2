/*
 * Checks what the error screen does when the app returns to the foreground, with the app state,
 * the API and the navigator mocked. One test follows a maintenance until the app opens, the other
 * an outage during which nothing may be loaded.
 */
import { waitFor } from '@testing-library/react-native';
import { mockApi } from '../../../test/mockApi';
import { mockAppState } from '../../../test/mockAppState';
import { mockNavigator } from '../../../test/mockNavigator';
import { renderScreen } from '../../../test/renderScreen';
import { appConfig } from '../../Config/appConfig';
import { FlexLandingActions } from '../../Store/flexLanding';
import { store } from '../../Store/store';
import { ScaErrorScreen } from './ScaErrorScreen';

const FILE = `get ${appConfig.sca_landing_config}.json`;
const maintenance = { showScaErrorBanner: true, scaErrorBannerText: 'Revenim' };

// The fake timers also replace the clock that returnLater moves forward.
beforeEach(() => jest.useFakeTimers());

test('opens the app when the user returns after the maintenance', async () => {
  const changeAppState = mockAppState();
  // Doubles as the navigation history: its last entry is the current route, and ScaErrorScreen
  // counts as open before the first navigation.
  const opened: string[] = [];
  mockNavigator(
    (name) => opened.push(name),
    () => opened.at(-1) ?? 'ScaErrorScreen',
  );
  const responses: Record<string, unknown> = { [FILE]: maintenance };
  const calls = mockApi(responses);
  renderScreen(ScaErrorScreen, { errorMessage: 'Revenim' }, () =>
    store.dispatch(FlexLandingActions.getQuoFlexLandingSuccess(maintenance)),
  );
  const returnLater = async () => {
    await changeAppState('background');
    jest.setSystemTime(Date.now() + 20 * 60 * 60_000);
    await changeAppState('active');
  };

  await returnLater();
  await waitFor(() => expect(opened).toEqual(['ScaErrorScreen'])); // with the operator's current text

  responses[FILE] = undefined; // phones have no connection for a moment when the user returns
  await returnLater();
  // No further return follows, so the reload has to repeat the failed request by itself.
  responses[FILE] = {};
  await waitFor(() => expect(opened).toEqual(['ScaErrorScreen', 'LandingScreen']));

  await returnLater();
  // One request for the first return, a failed and a repeated one for the second, and none for the
  // last.
  expect(calls).toHaveLength(3); // the app is open
});

test('stays open when the user returns during an outage of digital sales', async () => {
  const changeAppState = mockAppState();
  const calls = mockApi({});
  mockNavigator(
    () => {},
    () => 'ScaErrorScreen',
  );
  // The banner is set here too, so only the error parameter can prevent a request.
  renderScreen(ScaErrorScreen, { error: 'systemDown' }, () =>
    store.dispatch(FlexLandingActions.getQuoFlexLandingSuccess(maintenance)),
  );
  await changeAppState('background');
  await changeAppState('active');
  expect(calls).toEqual([]);
});
