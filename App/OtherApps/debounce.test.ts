import { debounce } from './debounce';

test.each([
  ['after the last call', false, [[], ['third'], ['third']]],
  ['at the first call', true, [['first'], ['first'], ['first', 'late']]],
])('runs once per burst, %s', (_, immediate, [during, after, later]) => {
  jest.useFakeTimers();
  const calls: string[] = [];
  const debounced = debounce((text: string) => calls.push(text), 200, immediate);
  for (const text of ['first', 'second', 'third']) {
    debounced(text);
    jest.advanceTimersByTime(50);
  }
  expect(calls).toEqual(during);
  jest.advanceTimersByTime(200);
  expect(calls).toEqual(after);
  debounced('late');
  debounced.cancel();
  jest.advanceTimersByTime(1000);
  expect(calls).toEqual(later);
});
