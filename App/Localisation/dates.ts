import { formatDate, parseDate, subtractMonthsFromDate } from 'rn-qlx-foundation/Components/dates';

export { formatDate, parseDate };
export type DateLike = Date | string;

/** The operator's times are Romanian clock times, whatever offset they carry: it is cut off. */
const getParsedDate = (date: DateLike) => (date instanceof Date ? date : parseDate(date.split('+')[0] || date));

export const dateFormatter = (date: DateLike, pattern: string) => formatDate(getParsedDate(date), pattern);

/** An abbreviated month without its dot; a blank stands in the place of a dot between two texts. */
export const removeDot = (text: string) => text.split('.').slice(0, 2).filter(Boolean).join(' ');

/** Takes the dot off an abbreviated month as well. */
const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).replace('.', '');

const dayAndMonth = (date: DateLike, month: 'MMM' | 'MMMM') =>
  `${dateFormatter(date, 'D')} ${capitalize(dateFormatter(date, month))}`.trim();

export const DateFormatters = {
  getParsedDate,
  getTimePeriod: (start: DateLike, end: DateLike) => `${dayAndMonth(start, 'MMM')} - ${dayAndMonth(end, 'MMM')}`,
  getYear: (date: DateLike) => getParsedDate(date).getFullYear(),
  getMonth: (date: DateLike) => capitalize(dateFormatter(date, 'MMMM')),
  getShortMonth: (date: DateLike) => dateFormatter(date, 'MMM'),
  getMonthNumber: (date: DateLike) => dateFormatter(date, 'M'),
  getDueDate: (date: DateLike) => dayAndMonth(date, 'MMMM'),
  getMonthWithYear: (date: DateLike) => `${capitalize(dateFormatter(date, 'MMMM'))}  ${dateFormatter(date, 'YYYY')}`,
  subtractMonthsFromDate,
};

export const Helpers = {
  splitStringBySpace: (text: string) => text.split(' '),
  /** Nothing and 0 are given back as they are. */
  amountFormat: <Amount extends number | null | undefined>(amount: Amount) => (amount ? amount.toFixed(2) : amount),
  capitalize,
};
