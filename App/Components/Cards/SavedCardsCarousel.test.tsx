import { fireEvent, render, screen } from '@testing-library/react-native';
import { SavedCardsCarousel } from './SavedCardsCarousel';
import { formatExpiryMonth, lastDigitsOf } from './savedCard';

const expiredCard = { token: 'a', cardType: 'Visa', cardNumberMasked: '****1234', cardExpirationDate: '2020-01-31' };
const validCard = { token: 'b', cardType: 'Maestro', cardNumberMasked: '****5678', cardExpirationDate: '2999-01-31' };

test('deselects an expired card once, and ignores taps on it', () => {
  const [onDeselect, onSelect] = [jest.fn(), jest.fn()];
  const carousel = () => (
    <SavedCardsCarousel
      cards={[expiredCard, validCard]}
      selectedCard={expiredCard}
      onDeselectExpiredCard={(card) => onDeselect(card)}
      onSelectCard={onSelect}
    />
  );
  render(carousel());
  screen.rerender(carousel()); // the caller hasn't cleared the selection yet
  expect(onDeselect.mock.calls).toEqual([[null]]);
  fireEvent.press(screen.getByText('1234'));
  fireEvent.press(screen.getByText('5678'));
  expect(onSelect.mock.calls).toEqual([[validCard]]);
});

test.each([
  ['2027-05-31T23:59:59Z', '05/2027'],
  ['2027-05-31', '05/2027'],
  ['12/31/2027', '12/2027'],
  [undefined, ''],
])('formats the expiry date %s as "%s"', (cardExpirationDate, month) =>
  expect(formatExpiryMonth({ token: 'a', cardExpirationDate })).toBe(month),
);

test.each([
  ['****4821', '4821'],
  ['************4821', '4821'],
  ['411111******4821', '4821'],
  [undefined, ''],
])('shows the last digits of %s', (cardNumberMasked, digits) =>
  expect(lastDigitsOf({ token: 'a', cardNumberMasked })).toBe(digits),
);
