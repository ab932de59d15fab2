import { fireEvent, render, screen } from '@testing-library/react-native';
import { ActionButton } from './ActionButton';

test('a button that is busy takes no second press', () => {
  const pay = jest.fn();
  render(<ActionButton text="Plătește" onPress={pay} />);
  fireEvent.press(screen.getByRole('button', { name: 'Plătește' }));
  screen.rerender(<ActionButton text="Plătește" onPress={pay} loading />);
  fireEvent.press(screen.getByRole('button', { name: 'Se încarcă...', busy: true }));
  expect(pay).toHaveBeenCalledTimes(1);
});
