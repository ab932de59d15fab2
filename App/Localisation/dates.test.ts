import { amountFormat } from './amounts';
import { DateFormatters, formatDate, getRomanianDate } from './dates';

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

test.each([
  ['in winter', '2027-01-15T21:59:59Z', 0, '2027-01-15'],
  ['after midnight in winter', '2027-01-15T22:00:00Z', 0, '2027-01-16'],
  ['before summer time begins', '2027-03-27T21:59:59Z', 0, '2027-03-27'],
  ['on the first day of summer time', '2027-03-28T21:00:00Z', 0, '2027-03-29'],
  ['on the last day of summer time', '2027-10-30T21:00:00Z', 0, '2027-10-31'],
  ['after summer time has ended', '2027-10-31T21:59:59Z', 0, '2027-10-31'],
  ['if the last day of March is a Sunday', '2030-03-31T21:00:00Z', 0, '2030-04-01'],
  ['some days before summer time ends', '2027-10-29T21:00:00Z', 4, '2027-11-03'],
])('returns the date in Romania %s', (_, time, daysLater, expected) => {
  jest.useFakeTimers({ now: Date.parse(time) });
  expect(getRomanianDate(daysLater)).toBe(expected);
});
