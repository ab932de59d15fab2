import { convertMsisdn, isMobileNumber, isRomanianNumber, normalizeContactNumber } from './msisdn';

test.each([
  ['+40 722 000 111', '0722000111'],
  ['0040722000111', '0722000111'],
  ['(0733) 000-222', '0733000222'],
  ['+40 (0)733 000 222', '0733000222'],
  ['+49 30 1234567', '49301234567'],
])('normalizes the contact number %s', (stored, number) => expect(normalizeContactNumber(stored)).toBe(number));

test('accepts mobile numbers that start with 06', () => {
  expect([isRomanianNumber('0612345678'), isMobileNumber('0612345678')]).toEqual([true, true]);
  expect(convertMsisdn('612345678')).toBe('40612345678');
});
