import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { WheelSelector } from './WheelSelector';

const wheelValues = [5, 10, 15, 20, 25].map((value) => ({ value }));
const createScrollEvent = (y: number) => ({ nativeEvent: { contentOffset: { x: 0, y } } });

type Events = [string, number?][];

const createWheel = (index: number, onValueChange: jest.Mock) => (
  <WheelSelector wheelValues={wheelValues} defaultSelectedIndex={index} onValueChange={onValueChange} />
);

function sendEvents(events: Events) {
  const wheel = screen.getByTestId('WheelSelector', { includeHiddenElements: true });
  for (const [event, y = 0] of events) fireEvent(wheel, event, createScrollEvent(y));
  act(() => jest.advanceTimersByTime(1000));
}

/** Sends events to a wheel that shows its second row, and returns the calls of `onValueChange`. */
function getSelections(events: Events) {
  const onValueChange = jest.fn();
  render(createWheel(1, onValueChange));
  act(() => jest.advanceTimersByTime(1));
  sendEvents([['scroll', 50]]);
  sendEvents(events);
  return onValueChange.mock.calls;
}

beforeEach(() => jest.useFakeTimers());

test.each<[string, [string, number?][], unknown[]]>([
  [
    'selects the nearest row after a slow release',
    [['scrollBeginDrag'], ['scroll', 130], ['scrollEndDrag', 130]],
    [[{ value: 20 }, 3]],
  ],
  [
    'selects the row where the momentum ends',
    [['scrollBeginDrag'], ['scrollEndDrag', 60], ['momentumScrollBegin'], ['scroll', 190], ['momentumScrollEnd', 198]],
    [[{ value: 25 }, 4]],
  ],
  [
    'selects a row in browsers, which only send scroll events',
    [
      ['scroll', 60],
      ['scroll', 96],
    ],
    [[{ value: 15 }, 2]],
  ],
  ['selects nothing while a finger holds the wheel', [['touchStart'], ['scroll', 130]], []],
  ['selects nothing on a tap', [['touchStart'], ['touchEnd']], []],
  ['reports nothing when it returns to the selected row', [['scrollBeginDrag'], ['scrollEndDrag', 50]], []],
  ['selects the last row when pulled beyond the end', [['scroll', 400]], [[{ value: 25 }, 4]]],
  ['selects the first row when pulled beyond the top', [['scroll', -80]], [[{ value: 5 }, 0]]],
])('%s', (_, events, expected) => expect(getSelections(events)).toEqual(expected));

test('scrolls to a new default without reporting it, even if interrupted', () => {
  const scrollTo = jest.spyOn(ScrollView.prototype as never, 'scrollTo' as never).mockClear();
  const onValueChange = jest.fn();
  render(createWheel(0, onValueChange));
  screen.rerender(createWheel(3, onValueChange));
  sendEvents([['scroll', 60]]);
  sendEvents([['scroll', 150]]);
  expect(onValueChange).not.toHaveBeenCalled();
  expect(scrollTo.mock.calls).toEqual([[{ y: 150, animated: true }], [{ y: 150, animated: true }]]);
  sendEvents([['touchStart'], ['scroll', 98], ['touchEnd']]);
  expect(onValueChange.mock.calls).toEqual([[{ value: 15 }, 2]]);
});
