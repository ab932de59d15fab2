import { getFilterProps, toDigits } from './digits';

test.each([
  ['0733 000 222', 10, '0733000222'],
  ['+40 733 000 222', 10, '0733000222'],
  ['0040733000222', 10, '0733000222'],
  ['1234 5678 9012 34', 14, '12345678901234'],
  ['4073300022', 14, '4073300022'], // the start of a longer code, not a number with a country code
  ['+44 7700 900123', 10, '+4477009001'],
  ['0044 7700 900123', 10, '0044770090'],
  ['44 7700 900123', 10, '4477009001'],
  ['٠٧٣٣ ٠٠٠ ٢٢٢', 10, '0733000222'], // Arabic
  ['۰۷۳۳ ۰۰۰ ۲۲۲', 10, '0733000222'], // Persian
  ['०७३३ ००० २२२', 10, '0733000222'], // Nepali
  ['০৭৩৩ ০০০ ২২২', 10, '0733000222'], // Bengali
  ['0040733', 10, '0733'], // otherwise the rest wouldn't fit while the user types
  ['+40733', 10, '+40733'],
])('converts %s for a field of %i digits', (text, maxDigits, kept) => expect(toDigits(text, maxDigits)).toBe(kept));

test.each([
  ['0722 000 111', '0722000111'],
  ['40 722 000 111', '0722000111'],
  ['40 0722 000 111', '0722000111'],
  ['+40 0722 000 111', '0722000111'],
  ['0040 0722 000 111', '0722000111'],
  ['36 1 234 5678', '3612345678'],
  ['400 117', '400117'], // a postal code
])('accepts a number typed digit by digit: %s', (typed, expected) => {
  let value = '';
  for (const character of typed) value = toDigits(value + character, 10, value);
  expect(value).toBe(expected);
});

test.each([
  ['', '07911 123456', undefined],
  ['0722000111', '07911 123456', ''], // otherwise the previous number would stay
  ['0733000222', '07533000222', undefined], // a digit typed into a full field
  ['0733000222', '00733000222', undefined],
  ['07330002', '07330002221', undefined], // the same before the last digits have rendered
  ['079111234567', '07911123456', '07911123456'], // a number from the contacts, which the user shortens
])('never cuts off a longer number to a valid one: %s → %s', (value, text, expected) => {
  const onChangeText = jest.fn();
  getFilterProps({ keyboardType: 'numeric', maxLength: 10, value, onChangeText }).onChangeText?.(text);
  expect(onChangeText.mock.calls).toEqual(expected === undefined ? [] : [[expected]]);
});

test.each([
  ['Ai cumparat o reincarcare de 10 EUR. Cod: 12345678901234', 14, '12345678901234'],
  ['Codul tău este 1234 5678 9012 34. 10 EUR, valabil 30 de zile', 14, '12345678901234'],
  ['Cod 12345678901234, serie 12345678905678', 14, ''], // unclear which one
  ['Sună la 0722 000 111 până la 18:00', 10, '0722000111'],
  ['Ana (+40) 722-000-111, etaj 2', 10, '0722000111'],
  ['Sună la +44 7700 900123 până la 18:00', 10, ''],
  ['Codul tău este 1234. Expiră în 5 minute.', 4, '1234'],
])('finds the number in a pasted message: %s', (text, maxDigits, number) =>
  expect(toDigits(text, maxDigits)).toBe(number),
);

test.each([
  ['removes blanks around an email address', '\u200bana@posta.ro\u00a0 ', 'ana@posta.ro'],
  ['keeps a blank that makes the address invalid', 'ion pop@posta.ro ', 'ion pop@posta.ro'],
])('%s', (_, text, expected) => {
  const onChangeText = jest.fn();
  getFilterProps({ keyboardType: 'email-address', onChangeText }).onChangeText?.(text);
  expect(onChangeText).toHaveBeenCalledWith(expected);
});

test.each([
  ['converts digits in a text field, such as that for a tax code', 'RO ٩٨٧٦٥٤٤', 'RO 9876544'],
  ['puts an address that the phone fills in on one line', 'Str. Lungă 12\nBl. 3, ap. 4', 'Str. Lungă 12 Bl. 3, ap. 4'],
])('%s', (_, text, expected) => {
  const onChangeText = jest.fn();
  getFilterProps({ onChangeText }).onChangeText?.(text);
  expect(onChangeText).toHaveBeenCalledWith(expected);
});
