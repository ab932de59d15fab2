import { render, screen } from '@testing-library/react-native';
import { Calendar } from './calendar';

test('names the month and the days of the week', () => {
  render(<Calendar current="2027-01-05" />);
  expect(screen.getByRole('header')).toHaveTextContent('Ianuarie 2027');
  const days = screen.getAllByText(/^\D+$/, { includeHiddenElements: true });
  expect(days.map(({ children }) => children.join())).toEqual(['Lu', 'Ma', 'Mie', 'Jo', 'Vi', 'Sâ', 'Du']);
});
