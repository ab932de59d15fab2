import { debounce } from './debounce';

test.each([
  ['after the last call', false, [[], ['third'], ['third']]],
  ['at the first call', true, [['first'], ['first'], ['first', 'late']]],
])('runs once per burst, %s', (_, immediate, [during, after, later]) => {
  jest.useFakeTimers();
  const heard: string[] = [];
  const say = debounce((word: string) => heard.push(word), 200, immediate);
  for (const word of ['first', 'second', 'third']) {
    say(word);
    jest.advanceTimersByTime(50);
  }
  expect(heard).toEqual(during);
  jest.advanceTimersByTime(200);
  expect(heard).toEqual(after);
  say('late');
  say.cancel();
  jest.advanceTimersByTime(1000);
  expect(heard).toEqual(later);
});
