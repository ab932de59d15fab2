import { openWindow, WINDOW_CHANGE_MS, waitUntilWindowsClose } from './windowStack';

test('waits for a window that opens just after the previous one has closed', async () => {
  jest.useFakeTimers();
  const closeFirst = openWindow({});
  const handleClosed = jest.fn();
  const wait = waitUntilWindowsClose().then(handleClosed);
  closeFirst?.();
  await jest.advanceTimersByTimeAsync(WINDOW_CHANGE_MS / 2);
  const closeSecond = openWindow({});
  await jest.advanceTimersByTimeAsync(10 * WINDOW_CHANGE_MS);
  expect(handleClosed).not.toHaveBeenCalled();
  closeSecond?.();
  await jest.advanceTimersByTimeAsync(WINDOW_CHANGE_MS);
  await wait;
});
