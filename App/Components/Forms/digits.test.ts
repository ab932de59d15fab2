import { getDigitInputProps, toDigits } from './digits';

test.each([
  ['0733 000 222', 10, '0733000222'],
  ['+40 733 000 222', 10, '0733000222'],
  ['0040733000222', 10, '0733000222'],
  ['1234 5678 9012 34', 14, '12345678901234'],
  ['4073300022', 14, '4073300022'], // the start of a longer code, not a number with a country code
  ['+44 7700 900123', 10, '+447700900123'],
  ['0044 7700 900123', 10, '00447700900123'],
  ['44 7700 900123', 10, '447700900123'],
  ['٠٧٣٣ ٠٠٠ ٢٢٢', 10, '0733000222'], // Arabic
  ['۰۷۳۳ ۰۰۰ ۲۲۲', 10, '0733000222'], // Persian
  ['०७३३ ००० २२२', 10, '0733000222'], // Nepali
  ['০৭৩৩ ০০০ ২২২', 10, '0733000222'], // Bengali
  ['073300022215', 10, '0733000222'],
  ['+40733', 10, '+40733'],
])('converts %s for a field of %i digits', (text, maxDigits, kept) => expect(toDigits(text, maxDigits)).toBe(kept));

test('converts digits in a text field, such as that for a tax code', () => {
  const onChangeText = jest.fn();
  getDigitInputProps({ onChangeText }).onChangeText?.('RO ٩٨٧٦٥٤٤');
  expect(onChangeText).toHaveBeenCalledWith('RO 9876544');
});
