import { act, render, screen, userEvent } from '@testing-library/react-native';
import { View } from 'react-native';
import { touchTrackingProps } from './lastTouch';
import { Toggle } from './Toggle';

jest.unmock('./useAccidentalPressGuard');

test('ignores the second tap of a double tap, but not a later tap', async () => {
  jest.useFakeTimers();
  Object.assign(View.prototype, { getBoundingClientRect: () => ({ left: 300, top: 400, width: 52, height: 30 }) });
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  const pass = (time: number) => act(() => jest.advanceTimersByTime(time));
  const press = () => {
    touchTrackingProps.onStartShouldSetResponderCapture({ nativeEvent: { pageX: 320, pageY: 410 } } as never);
    return user.press(screen.getByRole('switch'));
  };
  render(<Toggle />);
  pass(1000);
  await press();
  pass(350);
  await press();
  expect(screen.getByRole('switch')).toBeChecked();
  pass(700);
  await press();
  expect(screen.getByRole('switch')).not.toBeChecked();
});
