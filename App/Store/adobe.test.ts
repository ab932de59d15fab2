import { countShowing } from './adobe';

const START = '2027-01-04T10:00:00.000Z';
const hourly = { elementID: 'flex', recurrence: '3', recurrenceTTL: '60' };
const after = (minutes: number, seconds = 0) => new Date(Date.parse(START) + minutes * 60_000 + seconds * 1000);

test('allows one showing fewer in the first period, and ends each period a minute late', () => {
  const showings: number[] = [];
  let count = { counter: 1, TTL: START };
  for (const now of [after(1), after(2), after(3), after(60, 59), after(61), after(62), after(63), after(64)]) {
    const next = countShowing(hourly, count, now);
    if (next) showings.push((now.getTime() - Date.parse(START)) / 60_000);
    count = next ?? count;
  }
  expect(showings).toEqual([1, 2, 61, 62, 63]);
});

test.each([
  ['a limit of one is already reached on a new phone', { ...hourly, recurrence: '1' }, 5, false],
  ['an offer without an ID is not shown', { ...hourly, elementID: '' }, 5, false],
  ['an offer without a limit is not shown', { ...hourly, recurrence: '' }, 5, false],
  ['an invalid limit is ignored', { ...hourly, recurrence: 'mereu' }, 5, true],
  ['an invalid period never ends', { ...hourly, recurrence: '1', recurrenceTTL: '' }, 9999, false],
])('checks whether an offer may be shown: %s', (_, offer, minutes, isShown) => {
  expect(countShowing(offer, { counter: 1, TTL: START }, after(minutes)) !== undefined).toBe(isShown);
});
