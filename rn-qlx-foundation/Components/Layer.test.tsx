import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { IsCoveredContext } from './IsCoveredContext';
import { Layer } from './Layer';

const MODAL = 'react-native/Libraries/Modal/Modal';
jest.mock(MODAL, () => jest.requireActual(MODAL));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** [isVisible, isCovered] */
const OPEN = [true, false];
const CLOSED = [false, false];
const COVERED = [true, true];

test.each([
  ['opened and closed', [OPEN, CLOSED], ['shown', 'gone']],
  ['covered and uncovered', [OPEN, COVERED, OPEN], ['shown']],
  ['covered, uncovered and closed', [OPEN, COVERED, OPEN, CLOSED], ['shown', 'gone']],
  ['closed while covered', [OPEN, COVERED, [false, true]], ['shown', 'gone']],
  ['reopened after it was covered', [OPEN, COVERED, OPEN, CLOSED, OPEN, CLOSED], ['shown', 'gone', 'shown', 'gone']],
  ['opened while covered, so it waits', [COVERED], []],
])('reports each opening and closing once on iOS: %s', (_, states, expected) => {
  const told: string[] = [];
  const draw = ([isVisible, isCovered]: boolean[]) => (
    <IsCoveredContext value={isCovered}>
      <Layer
        isVisible={isVisible}
        onRequestClose={() => {}}
        onShow={() => told.push('shown')}
        onHide={() => told.push('gone')}
      >
        <Text>Suma</Text>
      </Layer>
    </IsCoveredContext>
  );
  render(draw(CLOSED));
  for (const state of states) {
    const window = () => screen.UNSAFE_queryByType('RCTModalHostView' as never);
    const wasOpen = window()?.props.visible;
    screen.rerender(draw(state));
    act(() => jest.advanceTimersByTime(500));
    // iOS reports each window that it removes.
    if (wasOpen && window() && (state[1] || !state[0])) fireEvent(window() as never, 'dismiss');
  }
  expect(told).toEqual(expected);
});

test('ignores taps on the backdrop right after opening', () => {
  const close = jest.fn();
  render(
    <Layer isVisible onRequestClose={close} onBackdropPress={close}>
      <Text>Suma</Text>
    </Layer>,
  );
  const press = () => fireEvent.press(screen.getByTestId('sheet_backdrop'));
  press();
  act(() => jest.advanceTimersByTime(600));
  press();
  expect(close).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(200));
  press();
  expect(close).toHaveBeenCalledTimes(1);
});
