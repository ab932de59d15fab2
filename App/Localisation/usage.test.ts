import { formatUsage } from './usage';

const MB = 1024;
const GB = 1024 * MB;

test.each([
  ['a gigabyte', GB, 'postpaid', 1, 'GB'],
  ['a gigabyte of a prepaid customer', GB, 'Prepaid', '1024', 'MB'],
  ['less than a gigabyte', 500 * MB, 'postpaid', '500', 'MB'],
  ['a part of a gigabyte', 2.5 * GB, 'postpaid', '2.50', 'GB'],
  ['the last amount in gigabytes', 999 * GB, 'hybrid', 999, 'GB'],
  ['a terabyte', 1024 * GB, 'hybrid', 1, 'TB'],
  ['the text of a broken number of kilobytes', `${GB}.9`, 'postpaid', 1, 'GB'],
  ['no number', 'none', 'postpaid', '0', 'MB'],
  ['a gigabyte of somebody whose kind isn’t told', GB, null, 1, 'GB'],
])('%s', (_, kilobytes, customerType, amount, type) => {
  expect(formatUsage(kilobytes, 'kb', customerType)).toEqual({ amount, type });
});
