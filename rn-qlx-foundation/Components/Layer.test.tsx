import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { IsCoveredContext } from './IsCoveredContext';
import { Layer } from './Layer';

const MODAL = 'react-native/Libraries/Modal/Modal';
jest.mock(MODAL, () => jest.requireActual(MODAL));

beforeEach(() => jest.useFakeTimers());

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
  const events: string[] = [];
  const createLayer = ([isVisible, isCovered]: boolean[]) => (
    <IsCoveredContext value={isCovered}>
      <Layer
        isVisible={isVisible}
        onRequestClose={() => {}}
        onShow={() => events.push('shown')}
        onHide={() => events.push('gone')}
      >
        <Text>Suma</Text>
      </Layer>
    </IsCoveredContext>
  );
  render(createLayer(CLOSED));
  for (const state of states) {
    const window = () => screen.UNSAFE_queryByType('RCTModalHostView' as never);
    const wasOpen = window()?.props.visible;
    screen.rerender(createLayer(state));
    act(() => jest.advanceTimersByTime(500));
    // iOS reports each window that it removes.
    if (wasOpen && window() && (state[1] || !state[0])) fireEvent(window() as never, 'dismiss');
  }
  expect(events).toEqual(expected);
});

test('can close the first of two layers on iOS that appear at the same time', () => {
  const createLayers = (isCovered: boolean, ...visibility: boolean[]) => (
    <IsCoveredContext value={isCovered}>
      {visibility.map((isVisible, i) => (
        <Layer key={i} isVisible={isVisible} onRequestClose={() => {}}>
          <Text>{i}</Text>
        </Layer>
      ))}
    </IsCoveredContext>
  );
  render(createLayers(true, true, true));
  screen.rerender(createLayers(false, true, true));
  act(() => jest.advanceTimersByTime(500));
  screen.rerender(createLayers(false, false, true));
  act(() => jest.advanceTimersByTime(500));
  const windows = screen.UNSAFE_getAllByType('RCTModalHostView' as never);
  expect(windows.map(({ props }) => props.visible)).toEqual([false, true]);
});

test('ignores taps on the backdrop right after opening', () => {
  const close = jest.fn();
  render(
    <Layer isVisible onRequestClose={close} onBackdropPress={close}>
      <Text>Suma</Text>
    </Layer>,
  );
  const tapBackdrop = () => fireEvent.press(screen.getByTestId('sheet_backdrop'));
  tapBackdrop();
  act(() => jest.advanceTimersByTime(600));
  tapBackdrop();
  expect(close).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(200));
  tapBackdrop();
  expect(close).toHaveBeenCalledTimes(1);
});
