import { Animated } from 'react-native';
import { getSweep } from './shimmerSweep';

test('sweeps while there are highlights, and shows them only over boxes that load for a while', () => {
  jest.useFakeTimers();
  let isRunning = false;
  const setRunning = (isOn: boolean) => () => {
    isRunning = isOn;
  };
  const loop = { start: setRunning(true), stop: setRunning(false), reset: () => {} };
  jest.spyOn(Animated, 'loop').mockReturnValue(loop);
  const sweep = getSweep(1000);
  const showFirst = jest.fn();
  const showSecond = jest.fn();
  const showThird = jest.fn();

  const removeFirst = sweep.join(showFirst);
  jest.advanceTimersByTime(299);
  expect(showFirst).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(showFirst).toHaveBeenCalledTimes(1);
  const unmountFirst = sweep.run();
  expect(isRunning).toBe(true);

  const removeSecond = sweep.join(showSecond);
  jest.advanceTimersByTime(800);
  const removeThird = sweep.join(showThird);
  jest.advanceTimersByTime(200);
  expect(showSecond).toHaveBeenCalledTimes(1);
  expect(showThird).not.toHaveBeenCalled();
  removeThird();

  // The first box leaves before React has mounted the second one's highlight.
  removeFirst();
  unmountFirst();
  expect(isRunning).toBe(false);
  const unmountSecond = sweep.run();
  expect(isRunning).toBe(true);

  removeSecond();
  unmountSecond();
  expect(isRunning).toBe(false);
  expect(jest.getTimerCount()).toBe(0);
});
