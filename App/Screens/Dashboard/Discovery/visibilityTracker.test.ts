import { createVisibilityTracker, getVisibleShare } from './visibilityTracker';

test('reports a card after half a second, and hidden cards before new ones', () => {
  const events: string[] = [];
  const tracker = createVisibilityTracker(
    (index) => events.push(`${index} left`),
    (index) => events.push(`${index} came`),
  );
  const measurements: [time: number, ...shares: number[]][] = [
    [0, 1, 0.1],
    [499, 1, 0.1],
    [500, 1, 0.1],
    [900, 0.5, 0.2],
    [1000, 0.2, 0.05], // the second card was visible too briefly
    [1100, 0.2, 0.6],
    [1700, 0, 1],
  ];
  for (const [time, ...shares] of measurements) tracker.update(shares, time);
  expect(events).toEqual(['0 came', '0 left', '1 came']);
});

test.each([
  ['in the middle', 100, 200, 1],
  ['half above the window', -100, 200, 0.5],
  ['half below the window', 700, 200, 0.5],
  ['far below the window', 900, 200, 0],
  ['without a height', 100, 0, 0],
])('calculates the visible share of a card %s', (_, top, height, share) => {
  expect(getVisibleShare(top, height, 800)).toBe(share);
});
