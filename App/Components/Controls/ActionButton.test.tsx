import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { View } from 'react-native';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { touchTrackingProps } from 'rn-qlx-foundation/Components/lastTouch';
import { registerVisibleLayer } from 'rn-qlx-foundation/Components/openLayers';
import { ActionButton } from './ActionButton';

jest.unmock('rn-qlx-foundation/Components/useAccidentalPressGuard');

const TOP = 700;
beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(View.prototype, { getBoundingClientRect: () => ({ left: 20, top: TOP, width: 350, height: 45 }) });
});
const advanceTime = (time: number) => act(() => jest.advanceTimersByTime(time));
const touch = (pageY: number) =>
  touchTrackingProps.onStartShouldSetResponderCapture({ nativeEvent: { pageX: 195, pageY } } as never);
const button = () => screen.getByRole('button');

test('ignores taps while loading', () => {
  const pay = jest.fn();
  render(<ActionButton text="Plătește" onPress={pay} />);
  advanceTime(600);
  fireEvent.press(screen.getByRole('button', { name: 'Plătește' }));
  screen.rerender(<ActionButton text="Plătește" onPress={pay} loading />);
  advanceTime(600);
  fireEvent.press(screen.getByRole('button', { name: 'Se încarcă...', busy: true }));
  expect(pay).toHaveBeenCalledTimes(1);
});

describe.each<[change: string, before: object, around: { isCovered?: boolean; hasSheet?: boolean }]>([
  ['the next step has a button in the same place', { text: 'Continuă' }, {}],
  ['it stops loading', { loading: true }, {}],
  ['the screen that covered it closes', {}, { isCovered: true }],
  ['the sheet above it closes', {}, { hasSheet: true }],
])('when %s', (_, previousProps, { isCovered = false, hasSheet = false }) => {
  test.each([
    ['ignores a double tap in the same place, but not a later tap', TOP + 20, 600, 750],
    ['ignores a tap within the reaction time, but not a later one', 300, 150, 300],
  ])('%s', async (_title, touchY, ignoredAt, acceptedAt) => {
    const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
    const pay = jest.fn();
    const closeSheet = hasSheet ? registerVisibleLayer() : () => {};
    const form = (isUnder: boolean, props = {}) => (
      <IsCoveredContext value={isUnder}>
        <ActionButton text="Plătește" onPress={pay} {...props} />
      </IsCoveredContext>
    );
    render(form(isCovered, previousProps));
    advanceTime(1000);
    touch(touchY);
    screen.rerender(form(false));
    act(closeSheet);
    advanceTime(ignoredAt);
    await user.press(button());
    expect(pay).not.toHaveBeenCalled();
    advanceTime(acceptedAt - ignoredAt);
    await user.press(button());
    expect(pay).toHaveBeenCalledTimes(1);
  });
});

test.each([
  ['ignores three quick taps on "Continuă"', [0, 400, 800], 0],
  ['ignores four quick taps on "Continuă"', [0, 300, 600, 900], 0],
  ['accepts the second attempt of users who tapped too early', [0, 600, 1200], 1],
  ['accepts the second attempt of users who tapped too early', [0, 500, 1050], 1],
])('%s if the next step pays: %j', async (_, times, payments) => {
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  const pay = jest.fn();
  const showNextStep = () => screen.rerender(<ActionButton text="Plătește" onPress={pay} />);
  render(<ActionButton text="Continuă" onPress={showNextStep} />);
  advanceTime(1000);
  const startedAt = Date.now();
  for (const time of times) {
    advanceTime(startedAt + time - Date.now());
    touch(TOP + 20);
    await user.press(button());
  }
  expect(pay).toHaveBeenCalledTimes(payments);
});

test.each([
  ['another step', false, 'Continuă'],
  ['another screen', true, 'Plătește'],
])(
  'ignores a tap just after the user has returned from %s, even if it was open only briefly',
  async (_, isCovered, text) => {
    const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
    const pay = jest.fn();
    const form = (isUnder: boolean, label: string) => (
      <IsCoveredContext value={isUnder}>
        <ActionButton text={label} onPress={pay} />
      </IsCoveredContext>
    );
    render(form(false, 'Plătește'));
    advanceTime(1000);
    screen.rerender(form(isCovered, text));
    advanceTime(100);
    screen.rerender(form(false, 'Plătește'));
    advanceTime(200);
    await user.press(button());
    expect(pay).not.toHaveBeenCalled();
    advanceTime(100);
    await user.press(button());
    expect(pay).toHaveBeenCalledTimes(1);
  },
);

test('ignores a tap that began on the previous step', () => {
  const pay = jest.fn();
  render(<ActionButton text="Continuă" onPress={jest.fn()} />);
  advanceTime(600);
  fireEvent(button(), 'pressIn');
  screen.rerender(<ActionButton text="Plătește" onPress={pay} />);
  advanceTime(600);
  fireEvent.press(button());
  expect(pay).not.toHaveBeenCalled();
});

test('accepts a screen reader’s press after an earlier touch only scrolled', () => {
  const pay = jest.fn();
  const { rerender } = render(<ActionButton text="Plătește" onPress={pay} />);
  fireEvent(button(), 'pressIn');
  rerender(<ActionButton text="Plătește" onPress={pay} loading />);
  rerender(<ActionButton text="Plătește" onPress={pay} />);
  fireEvent.press(button());
  expect(pay).toHaveBeenCalledTimes(1);
});
