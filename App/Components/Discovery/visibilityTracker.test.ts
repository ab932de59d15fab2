import { createVisibilityTracker, getVisibleShare } from './visibilityTracker';

test('a card is told that it is seen after half a second, and that it has gone before another one comes', () => {
  const events: string[] = [];
  const tracker = createVisibilityTracker(
    (index) => events.push(`${index} left`),
    (index) => events.push(`${index} came`),
  );
  const looks: [time: number, ...shares: number[]][] = [
    [0, 1, 0.1],
    [499, 1, 0.1],
    [500, 1, 0.1],
    [900, 0.5, 0.2],
    [1000, 0.2, 0.05], // the second one was only glimpsed
    [1100, 0.2, 0.6],
    [1700, 0, 1],
  ];
  for (const [time, ...shares] of looks) tracker.update(shares, time);
  expect(events).toEqual(['0 came', '0 left', '1 came']);
});

test.each([
  ['in the middle', 100, 200, 1],
  ['half above the window', -100, 200, 0.5],
  ['half below it', 700, 200, 0.5],
  ['far below', 900, 200, 0],
  ['without a height', 100, 0, 0],
])('how much of a card can be seen: %s', (_, top, height, share) => {
  expect(getVisibleShare(top, height, 800)).toBe(share);
});
