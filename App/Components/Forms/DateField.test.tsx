import { fireEvent, render, screen } from '@testing-library/react-native';
import { DateField } from './DateField';

jest.mock('@react-native-community/datetimepicker', () => 'DateTimePicker');

const today = new Date(2026, 4, 12);

test.each([
  ['selects the initial date if it accepts it', true, [[today]]],
  ['stays empty otherwise', false, []],
])('closes without a change: %s', (_, acceptsInitialDate, expected) => {
  const onChange = jest.fn();
  render(<DateField label="Data nașterii" date={today} onChange={onChange} acceptsInitialDate={acceptsInitialDate} />);
  fireEvent.press(screen.getByText('Data nașterii'));
  fireEvent.press(screen.getByText('Ok'));
  expect(onChange.mock.calls).toEqual(expected);
});
