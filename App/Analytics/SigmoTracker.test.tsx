import { act, render } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SIGMORemoteCommand } from '../OtherApps/SIGMORemoteCommand';
import { trackEvent } from '../OtherApps/trackEvent';
import { sigmo } from '../Platform/sigmo';
import { handleNavigationStateChange, withPageTracker } from './pageTracker';
import { intializeSecLib } from './setup';

const records: unknown[][] = [];
const takeRecords = () => records.splice(0);

const previousHandler = jest.fn();
let handleError: (error: unknown, isFatal: boolean) => void = previousHandler;

beforeAll(() => {
  const ErrorUtils = {
    getGlobalHandler: () => handleError,
    setGlobalHandler: (handler: typeof handleError) => {
      handleError = handler;
    },
  };
  Object.assign(globalThis, { ErrorUtils });
  for (const call of ['setup', 'setPageName', 'appDidLaunch', 'logEvent', 'startTimer', 'stopTimer'] as const)
    jest.mocked(sigmo[call]).mockImplementation((...args: unknown[]) => void records.push([call, ...args]));
});

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask'], now: 1_000 });
  takeRecords();
});

const createPage = (name: string) =>
  withPageTracker(
    Object.assign(() => <Text>{name}</Text>, { preload: () => name }),
    name,
  );

test('reports page views, load times and, only once, the launch', async () => {
  intializeSecLib();
  const [First, Second] = [createPage('First'), createPage('Second')];
  expect(Second.preload()).toBe('Second');
  const { rerender } = render(<First />);
  await act(async () => {});
  expect(takeRecords()).toEqual([
    ['setup', 'GCP_PROD', true],
    ['logEvent', 'Page', 'NA', 'Loaded', 'First', 'NA', {}],
    ['setPageName', 'First'],
    ['appDidLaunch', 1_000],
    ['logEvent', 'Page', 'Load Time', '0 sec', 'First', 'NA', {}],
  ]);

  rerender(<Second />);
  handleNavigationStateChange({ getCurrentRoute: () => ({ name: 'Second' }) });
  handleNavigationStateChange({ getCurrentRoute: () => ({ name: 'Second' }) });
  await act(async () => {});
  expect(takeRecords()).toEqual([
    ['logEvent', 'Page', 'NA', 'UnLoaded', 'First', 'NA', {}],
    ['setPageName', 'Second'],
    ['logEvent', 'Page', 'NA', 'Loaded', 'Second', 'NA', {}],
    ['logEvent', 'Page', 'Load Time', '0 sec', 'Second', 'NA', {}],
  ]);
});

test('records an uncaught error before the previous handler runs', () => {
  const error = new Error('no bill for 40722000111');
  handleError(error, true);
  expect(sigmo.logExceptionEvent).toHaveBeenCalledWith('Error', expect.any(String), 'Error: no bill for …', true);
  expect(previousHandler).not.toHaveBeenCalled();
  jest.advanceTimersByTime(200);
  expect(previousHandler).toHaveBeenCalledWith(error, true);
});

test.each([
  ['starts a timer without an id', { command: 'start', timer_name: 'a' }, [['startTimer', 'a', 1001, 1_000]]],
  [
    'starts another timer without an id',
    { command: 'start', timer_name: 'b', timestamp: '5' },
    [['startTimer', 'b', 1002, 5]],
  ],
  [
    'starts and stops a timer with an id',
    { command: 'start, stop', timer_name: 'c', timer_id: 7 },
    [
      ['startTimer', 'c', 7, 1_000],
      ['stopTimer', 7, 1_000],
    ],
  ],
  ['stops a timer by its name', { command: 'stop', timer_name: 'a' }, [['stopTimer', 1001, 1_000]]],
  ['stops an unknown timer', { command: 'stop', timer_name: 'x' }, []],
  ['starts the launch timer', { command: 'start', timer_name: 'AppLaunch' }, []],
])('runs a remote command that %s', (_, command, expected) => {
  SIGMORemoteCommand(command);
  expect(takeRecords()).toEqual(expected);
});

test.each([
  ['Button', 'onPress', ['UIControl', 'Button - pay', 'onPress']],
  ['RefreshControl', 'onRefresh', ['UISwipe', 'RefreshControl - pay', 'Swiped page for refresh']],
  ['TabView', 'onViewChange', ['UIChange', 'TabView', 'Selected Page pay']],
])('logs the use of a %s', (element, action, expected) => {
  trackEvent({ element, action, id: 'pay' });
  expect(takeRecords()[0].slice(1, 4)).toEqual(expected);
});
