import { DateFormatters, formatDate, Helpers } from './dates';

const { getDueDate, getMonthNumber, getMonthWithYear, getTimePeriod, getYear, subtractMonthsFromDate } = DateFormatters;
const MARCH = '2021-03-05T23:30:00+02:00';

test.each([
  ['day and month', getDueDate(MARCH), '5 Martie'],
  ['month and year', getMonthWithYear(MARCH), 'Martie  2021'],
  ['year', getYear(MARCH), 2021],
  ['number of the month', getMonthNumber(MARCH), '3'],
  ['a day without a time', getDueDate('2021-03-01'), '1 Martie'],
  ['a period, without dots', getTimePeriod('2021-02-01', new Date(2021, 8, 28)), '1 Feb - 28 Sept'],
  ['a month before a longer one ends', getDueDate(subtractMonthsFromDate('2021-03-31')), '28 Februarie'],
  ['a year back', getMonthWithYear(subtractMonthsFromDate('2021-03-31', 12)), 'Martie  2020'],
  ['no date at all', getDueDate('în curând'), ''],
  ['a pattern', formatDate(new Date(2021, 2, 5, 7, 4), 'DD.MM.YYYY HH:mm'), '05.03.2021 07:04'],
])('%s', (_, text, expected) => {
  expect(text).toBe(expected);
});

test.each([
  [12.5, '12.50'],
  [0, 0],
  [undefined, undefined],
])('the amount %s', (amount, text) => {
  expect(Helpers.amountFormat(amount)).toBe(text);
});
