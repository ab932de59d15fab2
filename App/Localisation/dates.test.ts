import { amountFormat } from './amounts';
import { DateFormatters, formatDate } from './dates';

const { getDueDate, getMonthNumber, getMonthWithYear, getTimePeriod, getYear, subtractMonthsFromDate } = DateFormatters;
const MARCH = '2021-03-05T23:30:00+02:00';

test.each([
  ['a day and its month', getDueDate(MARCH), '5 Martie'],
  ['a month and its year', getMonthWithYear(MARCH), 'Martie  2021'],
  ['a year', getYear(MARCH), 2021],
  ['the number of a month', getMonthNumber(MARCH), '3'],
  ['a day without a time', getDueDate('2021-03-01'), '1 Martie'],
  ['a period without dots', getTimePeriod('2021-02-01', new Date(2021, 8, 28)), '1 Feb - 28 Sept'],
  ['one month before 31 March', getDueDate(subtractMonthsFromDate('2021-03-31')), '28 Februarie'],
  ['one year before 31 March', getMonthWithYear(subtractMonthsFromDate('2021-03-31', 12)), 'Martie  2020'],
  ['an invalid date as an empty text', getDueDate('în curând'), ''],
  ['a date with a pattern', formatDate(new Date(2021, 2, 5, 7, 4), 'DD.MM.YYYY HH:mm'), '05.03.2021 07:04'],
])('formats %s', (_, text, expected) => {
  expect(text).toBe(expected);
});

test.each([
  [12.5, '12.50'],
  [0, 0],
  [undefined, undefined],
])('formats the amount %s as %s', (amount, text) => {
  expect(amountFormat(amount)).toBe(text);
});
