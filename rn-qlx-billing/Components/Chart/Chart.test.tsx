import { fireEvent, render, screen } from '@testing-library/react-native';
import { Chart } from './Chart';

beforeEach(() => jest.useFakeTimers()); // stops all animations

/** Creates one bill per month. The last one is for May 2026. */
const bills = (...values: (number | null)[]) =>
  values.map((value, i) => {
    const month = 5 - values.length + i;
    return { value, currency: ' lei', startDate: new Date(2026, month, 1), endDate: new Date(2026, month + 1, 0) };
  });
const months = () => screen.getAllByTestId(/^VerticalLabels/).map((month) => month.props.accessibilityLabel);
const tapButton = (name: RegExp) => fireEvent.press(screen.getByRole('button', { name }));

test('shows the newest bills, oldest first', () => {
  render(<Chart data={bills(10, 20, 30, 40, 50, 60, 70)} minNumberOfBars={1} maxNumberOfBars={3} />);
  expect(months()).toEqual(['martie 2026, 50 lei', 'aprilie 2026, 60 lei', 'mai 2026, 70 lei']);
});

test('adds empty months, which can’t be tapped, before the first bill', () => {
  render(<Chart data={bills(10, 20)} minNumberOfBars={6} />);
  expect(screen.getAllByTestId(/^VerticalLabels/)).toHaveLength(6);
  tapButton(/decembrie 2025/);
  expect(screen.queryByTestId('BillAmount')).toBeNull();
});

test('opens the details of a month, and closes them on the second tap', () => {
  const onBarPress = jest.fn();
  render(<Chart data={bills(10.5, null, 0)} minNumberOfBars={1} isLastBarExpanded onBarPress={onBarPress} />);
  expect(screen.getByTestId('BillAmount')).toHaveTextContent('0 lei');
  tapButton(/martie/);
  expect(screen.getByText('1 mar. - 31 mar.')).toBeTruthy();
  fireEvent.press(screen.getByTestId('SeeBillTestID'));
  expect(onBarPress).toHaveBeenCalledWith(expect.objectContaining({ value: 10.5, year: 2026 }));
  tapButton(/aprilie/);
  expect(screen.getByTestId('BillAmount')).toHaveTextContent('billing_chart_unavailable_bill');
  expect(screen.queryByTestId('SeeBillTestID')).toBeNull();
  tapButton(/aprilie/);
  expect(screen.queryByTestId('BillAmount')).toBeNull();
});
