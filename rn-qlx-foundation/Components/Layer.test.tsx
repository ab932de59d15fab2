import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { IsCoveredContext } from './IsCoveredContext';
import { Layer } from './Layer';

const MODAL = 'react-native/Libraries/Modal/Modal';
jest.mock(MODAL, () => jest.requireActual(MODAL));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** [visible, covered], one after another; iOS says of each window that it takes away that it is dismissed. */
const OPEN = [true, false];
const CLOSED = [false, false];
const COVERED = [true, true];

test.each([
  ['opened and closed', [OPEN, CLOSED], ['shown', 'gone']],
  ['covered, and there again', [OPEN, COVERED, OPEN], ['shown']],
  ['covered, there again, then closed', [OPEN, COVERED, OPEN, CLOSED], ['shown', 'gone']],
  ['closed while it was covered', [OPEN, COVERED, [false, true]], ['shown', 'gone']],
  [
    'opened again after it was covered',
    [OPEN, COVERED, OPEN, CLOSED, OPEN, CLOSED],
    ['shown', 'gone', 'shown', 'gone'],
  ],
  ['opened under another screen: it waits', [COVERED], []],
])('on iOS a layer that is %s', (_, states, expected) => {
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
    if (wasOpen && window() && (state[1] || !state[0])) fireEvent(window() as never, 'dismiss');
  }
  expect(told).toEqual(expected);
});

test('the second press on what has opened a layer does not close it, a later one does', () => {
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
