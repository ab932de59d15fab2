import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { touchTrackingProps } from 'rn-qlx-foundation/Components/lastTouch';
import { registerOpenLayer } from 'rn-qlx-foundation/Components/openLayers';
import { ActionButton } from './ActionButton';

jest.unmock('rn-qlx-foundation/Components/useAccidentalPressGuard');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
const advanceTime = (time: number) => act(() => jest.advanceTimersByTime(time));
const button = () => screen.getByRole('button');

test('a button that is busy takes no second press', () => {
  const pay = jest.fn();
  render(<ActionButton text="Plătește" onPress={pay} />);
  advanceTime(600);
  fireEvent.press(screen.getByRole('button', { name: 'Plătește' }));
  screen.rerender(<ActionButton text="Plătește" onPress={pay} loading />);
  advanceTime(600);
  fireEvent.press(screen.getByRole('button', { name: 'Se încarcă...', busy: true }));
  expect(pay).toHaveBeenCalledTimes(1);
});

test.each<[what: string, former: object, around: { isCovered?: boolean; hasSheet?: boolean }]>([
  ['the next step has the same button', { text: 'Continuă' }, {}],
  ['it was busy', { loading: true }, {}],
  ['something lay over it', {}, { isCovered: true }],
  ['a sheet slides off it', {}, { hasSheet: true }],
])('the second press of a double one does not pay, a later one does: %s', async (_, previousProps, around) => {
  const { isCovered = false, hasSheet = false } = around;
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  const pay = jest.fn();
  const closeSheet = hasSheet ? registerOpenLayer() : () => {};
  const form = (isUnder: boolean, look = {}) => (
    <IsCoveredContext value={isUnder}>
      <ActionButton text="Plătește" onPress={pay} {...look} />
    </IsCoveredContext>
  );
  render(form(false));
  advanceTime(700);
  touchTrackingProps.onStartShouldSetResponderCapture();
  screen.rerender(form(isCovered, previousProps));
  advanceTime(50);
  screen.rerender(form(false));
  if (hasSheet) advanceTime(300);
  act(closeSheet);
  advanceTime(hasSheet ? 250 : 450);
  await user.press(button());
  expect(pay).not.toHaveBeenCalled();
  advanceTime(200);
  await user.press(button());
  expect(pay).toHaveBeenCalledTimes(1);
});

test('what appears long after the last touch can be pressed as soon as somebody may have read it', async () => {
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  const pay = jest.fn();
  touchTrackingProps.onStartShouldSetResponderCapture();
  advanceTime(2000);
  render(<ActionButton text="Plătește" onPress={pay} />);
  advanceTime(100);
  await user.press(button()); // on its way before there was a button
  expect(pay).not.toHaveBeenCalled();
  advanceTime(300);
  await user.press(button());
  expect(pay).toHaveBeenCalledTimes(1);
});

test('a finger that went down on the last step does not pay by lifting', () => {
  const pay = jest.fn();
  render(<ActionButton text="Continuă" onPress={jest.fn()} />);
  advanceTime(600);
  fireEvent(button(), 'pressIn');
  screen.rerender(<ActionButton text="Plătește" onPress={pay} />);
  advanceTime(600);
  fireEvent.press(button());
  expect(pay).not.toHaveBeenCalled();
});

test('what is harmless can be pressed as soon as somebody quick may have read it', async () => {
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  const onPress = jest.fn();
  touchTrackingProps.onStartShouldSetResponderCapture();
  advanceTime(100);
  render(<ActionButton allowsQuickPress text="Continuă" onPress={onPress} />);
  advanceTime(100);
  await user.press(button()); // the second press of a double one
  expect(onPress).not.toHaveBeenCalled();
  advanceTime(150);
  await user.press(button());
  expect(onPress).toHaveBeenCalledTimes(1);
});
