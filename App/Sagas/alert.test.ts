import { AccessibilityInfo } from 'react-native';
import { mockAppState } from '../../test/mockAppState';
import { createStore } from '../Shell/createStore';
import { AlertActions } from '../Store/alert';
import { AppActions } from '../Store/app';
import { SimReplacementActions } from '../Store/simReplacement';

const show = (messageLabel: string) =>
  AlertActions.showAlertMessage({ type: 'success', messageLabel, allowedRoutes: ['BillingScreen'] });
const LONG_TEXT = 'A'.repeat(100);
const dismiss = AlertActions.hideAndClearAlertMessage();

beforeEach(() => jest.useFakeTimers());

test.each([
  ['a single one', { 0: show('A') }, { 0: 'A', 3000: 'A fades', 5000: 'none' }],
  ['another one after 2 s', { 0: show('A'), 2000: show('B') }, { 0: 'A', 2000: 'B', 5000: 'B fades', 7000: 'none' }],
  [
    'another one while the first fades',
    { 0: show('A'), 3500: show('B') },
    { 0: 'A', 3000: 'A fades', 3500: 'B', 6500: 'B fades', 8500: 'none' },
  ],
  ['a long one', { 0: show(LONG_TEXT) }, { 0: LONG_TEXT, 5000: `${LONG_TEXT} fades`, 7000: 'none' }],
  ['dismissed early', { 0: show('A'), 500: dismiss }, { 0: 'A', 500: 'A fades', 2500: 'none' }],
  [
    'dismissed late, so that its timer restarts the fading',
    { 0: show('A'), 2000: dismiss },
    { 0: 'A', 2000: 'A fades', 5000: 'none' },
  ],
])('shows and hides alerts: %s', async (_, actions: Record<number, { type: string }>, expected) => {
  const store = createStore();
  const changes: Record<number, string> = {};
  let last = 'none';
  for (let time = 0; time < 10_000; time += 500) {
    if (actions[time]) store.dispatch(actions[time]);
    const { messageLabel, fadingOut } = store.getState().alert;
    const current = messageLabel ? messageLabel + (fadingOut ? ' fades' : '') : 'none';
    if (current !== last) changes[time] = current;
    last = current;
    await jest.advanceTimersByTimeAsync(500);
  }
  expect(changes).toEqual(expected);
});

test.each(['has returned to the app', 'is online again'])(
  'keeps an alert until the user %s and had time to read it',
  async (reason) => {
    const changeAppState = mockAppState();
    const { dispatch, getState } = createStore();
    const setPresent = async (isPresent: boolean) =>
      reason === 'is online again'
        ? dispatch(AppActions.changeNetworkStatus(isPresent))
        : changeAppState(isPresent ? 'active' : 'background');
    await setPresent(false);
    dispatch(show('A'));
    await jest.advanceTimersByTimeAsync(60_000);
    await setPresent(true);
    await jest.advanceTimersByTimeAsync(2900);
    expect(getState().alert).toMatchObject({ messageLabel: 'A', fadingOut: false });
    await jest.advanceTimersByTimeAsync(100);
    expect(getState().alert.fadingOut).toBe(true);
  },
);

test('hides an error as soon as the request succeeds', async () => {
  const { dispatch, getState } = createStore();
  const isFadingOut = () => getState().alert.fadingOut;
  dispatch(SimReplacementActions.getSimInfoError(null));
  dispatch(AlertActions.showAlertMessage({ type: 'danger', messageLabel: 'A', allowedRoutes: [] }));
  await jest.advanceTimersByTimeAsync(500);
  dispatch(SimReplacementActions.changeSimSerialSuccess({}));
  expect(isFadingOut()).toBe(false);
  dispatch(SimReplacementActions.getSimInfoSuccess({ value: {} }));
  expect(isFadingOut()).toBe(true);
});

test('keeps an alert as long as the user has set on Android', async () => {
  jest.spyOn(AccessibilityInfo, 'getRecommendedTimeoutMillis').mockResolvedValueOnce(10_000);
  const { dispatch, getState } = createStore();
  dispatch(show('A'));
  await jest.advanceTimersByTimeAsync(9900);
  expect(getState().alert.fadingOut).toBe(false);
  await jest.advanceTimersByTimeAsync(200);
  expect(getState().alert.fadingOut).toBe(true);
});
