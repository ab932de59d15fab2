import { renderHook } from '@testing-library/react-native';
import { mockAppState } from '../../../test/mockAppState';
import { useAppForeground } from './useAppForeground';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

beforeEach(() => jest.useFakeTimers());

test.each([
  ['after two hours', 2 * HOUR_MS, 1],
  ['after the phone’s clock was set back', -HOUR_MS, 1],
  ['but not after a short break', MINUTE_MS, 0],
])('reloads when the user returns %s', async (_, passedMs, reloads) => {
  const changeAppState = mockAppState();
  const reload = jest.fn();
  renderHook(() => useAppForeground(reload));
  await changeAppState('background');
  jest.setSystemTime(Date.now() + passedMs);
  await changeAppState('active');
  expect(reload).toHaveBeenCalledTimes(reloads);
});

test('reloads for users who left before the screen had opened', async () => {
  const changeAppState = mockAppState();
  const reload = jest.fn();
  await changeAppState('background');
  renderHook(() => useAppForeground(reload));
  jest.setSystemTime(Date.now() + HOUR_MS);
  await changeAppState('active');
  expect(reload).toHaveBeenCalledTimes(1);
});
