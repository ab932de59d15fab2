import { formatDate, parseDate, subtractMonthsFromDate } from 'rn-qlx-foundation/Components/dates';

export { formatDate, parseDate };
export type DateLike = Date | string;

/** Ignores a positive UTC offset, because the operator's times are already Romanian local time. */
const getParsedDate = (date: DateLike) => (date instanceof Date ? date : parseDate(date.split('+')[0] || date));

export const dateFormatter = (date: DateLike, pattern: string) => formatDate(getParsedDate(date), pattern);

export const getCurrentTime = () => formatDate(new Date(), 'HH:mm');

/** Removes the dots from abbreviated months: "feb." → "feb", "5 feb.2021" → "5 feb 2021". */
export const removeDot = (text: string) => text.split('.').slice(0, 2).filter(Boolean).join(' ');

/** Also removes the dot from an abbreviated month: "feb." → "Feb". */
export const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).replace('.', '');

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
