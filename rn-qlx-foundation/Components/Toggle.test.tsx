import { act, render, screen, userEvent } from '@testing-library/react-native';
import { touchTrackingProps } from './lastTouch';
import { Toggle } from './Toggle';

jest.unmock('./useAccidentalPressGuard');

test('the second press of a double one does not switch back, a later one does', async () => {
  jest.useFakeTimers();
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  const pass = (time: number) => act(() => jest.advanceTimersByTime(time));
  const press = () => {
    touchTrackingProps.onStartShouldSetResponderCapture();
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
  jest.useRealTimers();
});
