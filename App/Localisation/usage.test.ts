/*
 * Runs one table of kilobyte amounts through formatUsage, covering the unit limits, the rounding
 * and unusual input.
 */
import { formatUsage } from './usage';

/**
 * Counted in kilobytes, the unit that formatUsage receives.
 */
const MB = 1024;
const GB = 1024 * MB;

// Quotes matter in the expected amounts: toFixed returns text, while whole gigabytes and terabytes
// stay numbers.
test.each([
  ['a gigabyte', GB, 'postpaid', 1, 'GB'],
  ['a gigabyte in megabytes for prepaid customers', GB, 'Prepaid', '1024', 'MB'],
  ['less than a gigabyte in megabytes', 500 * MB, 'postpaid', '500', 'MB'],
  ['fractions of a gigabyte with two decimals', 2.5 * GB, 'postpaid', '2.50', 'GB'],
  ['the largest amount in gigabytes', 999 * GB, 'hybrid', 999, 'GB'],
  ['a terabyte', 1024 * GB, 'hybrid', 1, 'TB'],
  ['a decimal number passed as text', `${GB}.9`, 'postpaid', 1, 'GB'],
  ['an invalid number as 0', 'none', 'postpaid', '0', 'MB'],
  ['a gigabyte for an unknown customer type', GB, null, 1, 'GB'],
])('formats %s', (_, kilobytes, customerType, amount, type) => {
  expect(formatUsage(kilobytes, 'kb', customerType)).toEqual({ amount, type });
});
