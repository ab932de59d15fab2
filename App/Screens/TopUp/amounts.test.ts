import { formatBalance, formatBenefitAmount } from './amounts';

test.each([
  ['num', 80.4, '80'],
  ['sec', 3599, '60'],
  ['kb', 1536, '2 MB'],
  ['mb', '300', '300 MB'],
  ['unl', 0, 'Nelimitat'],
  ['pages', 3, ''],
  ['kb', undefined, 'Indisponibil'],
])('formats a benefit with the unit "%s" and the amount %s', (amountUnit, remainingAmount, text) =>
  expect(formatBenefitAmount({ id: 1, amountUnit, remainingAmount })).toBe(text),
);

test('does not repeat "unlimited" if the name of the benefit contains it', () =>
  expect(formatBenefitAmount({ id: 10000100, amountUnit: 'unl' })).toBe(''));

test.each([
  ['voice', 600, 1200, '10/20', 50],
  ['data', 2048, 1024, '2/1 MB', 100],
  ['sms', 5, 0, '5', undefined],
  ['data', undefined, 1024, 'Indisponibil', undefined],
  ['data', 2048, undefined, '2 MB', undefined],
  ['vas', 1, 2, '', 50],
])('formats a "%s" balance of %s out of %s', (balanceType, balanceRemaining, balanceTotal, text, percent) =>
  expect(formatBalance({ balanceType, balanceRemaining, balanceTotal })).toEqual({ text, percent }),
);
