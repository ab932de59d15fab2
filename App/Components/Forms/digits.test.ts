import { toDigits } from './digits';

test.each([
  ['0733 000 222', 10, '0733000222'],
  ['+40 733 000 222', 10, '0733000222'],
  ['0040733000222', 10, '0733000222'],
  ['1234 5678 9012 34', 14, '12345678901234'],
  ['4073300022', 14, '4073300022'], // the start of a longer code, not a number with a country code
  ['+44 7700 900123', 10, '+4477009001'], // the plus marks a foreign number
  ['073300022215', 10, '0733000222'],
  ['+40733', 10, '+40733'],
])('converts %s for a field of %i digits', (text, maxDigits, kept) => expect(toDigits(text, maxDigits)).toBe(kept));
