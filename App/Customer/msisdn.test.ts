import { normalizeContactNumber } from './msisdn';

test.each([
  ['+40 722 000 111', '0722000111'],
  ['0040722000111', '0722000111'],
  ['(0733) 000-222', '0733000222'],
  ['+40 (0)733 000 222', '0733000222'],
  ['+49 30 1234567', '49301234567'],
])('normalizes the contact number %s', (stored, number) => expect(normalizeContactNumber(stored)).toBe(number));
