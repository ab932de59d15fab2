import { Animated } from 'react-native';
import { getSweep } from './shimmerSweep';

test('sweeps while there are highlights, also over a box that was plain when the others left', () => {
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

  const removeFirst = sweep.join(showFirst);
  jest.advanceTimersByTime(299);
  expect(showFirst).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(showFirst).toHaveBeenCalledTimes(1);
  expect(isRunning).toBe(true);

  const removeSecond = sweep.join(showSecond);
  removeFirst();
  expect(isRunning).toBe(false);
  jest.advanceTimersByTime(800);
  const showThird = jest.fn();
  const removeThird = sweep.join(showThird);
  jest.advanceTimersByTime(200);
  expect(showThird).not.toHaveBeenCalled();
  removeThird();
  expect(showSecond).toHaveBeenCalledTimes(1);
  expect(isRunning).toBe(true);

  removeSecond();
  expect(isRunning).toBe(false);
  expect(jest.getTimerCount()).toBe(0);
});
