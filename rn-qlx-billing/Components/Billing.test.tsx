import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Billing, getDisplayedBills } from './Billing';

const bills = (count: number) =>
  Array.from({ length: count }, (_, i) => ({
    id: String(i),
    value: i === 3 ? null : i,
    startDate: new Date(2026, -i, 1),
    endDate: new Date(2026, 1 - i, 0),
  }));

const touchList = () => fireEvent(screen.getByTestId('BillingScreenScrollView'), 'touchStart');

test.each([
  ['when the user touches the list', touchList],
  ['after a second', () => act(() => jest.advanceTimersByTime(1000))],
])('shows the first page %s, and another one per tap', (_, showPage) => {
  jest.useFakeTimers();
  render(<Billing billsCards={{ data: bills(30), isLoading: false }} />);
  const shown = () => screen.getAllByTestId(/^billItem/).length;
  expect(shown()).toBe(7); // that fit on the screen
  showPage();
  expect(shown()).toBe(11); // 12 per page, but the bill without an amount is hidden
  fireEvent.press(screen.getByTestId('ShowMoreTestID'));
  expect(shown()).toBe(23);
  fireEvent.press(screen.getByTestId('ShowMoreTestID'));
  expect(shown()).toBe(29);
  expect(screen.queryByTestId('ShowMoreTestID')).toBeNull();
});

test.each([
  [30, 1, false, 12],
  [30, 1, true, 11],
  [30, 2, true, 24],
  [5, 1, false, 5],
])('given %i bills, page %i and hasCurrentBill %s, shows %i bills', (count, page, hasCurrentBill, expected) => {
  expect(getDisplayedBills(bills(count), page, 12, hasCurrentBill)).toHaveLength(expected);
});
