import { formatDate, parseDate, subtractMonthsFromDate } from 'rn-qlx-foundation/Components/dates';

export { formatDate, parseDate };
export type DateLike = Date | string;

/** Removes a positive UTC offset, because the operator's times are already Romanian local time. */
export const withoutOffset = (date: string) => date.split('+')[0] || date;

const getParsedDate = (date: DateLike) => (date instanceof Date ? date : parseDate(withoutOffset(date)));

export const dateFormatter = (date: DateLike, pattern: string) => formatDate(getParsedDate(date), pattern);

const HOUR_MS = 60 * 60_000;
const DAY_MS = 24 * HOUR_MS;

/** Time at which the clocks change in the EU: 01:00 UTC on the month's last Sunday. 0 is January. */
function getClockChange(year: number, month: number) {
  const lastDay = new Date(Date.UTC(year, month + 1, 0, 1));
  return lastDay.getTime() - lastDay.getUTCDay() * DAY_MS;
}

/** Converts a time to the one in Romania, wherever the phone is, in the operator's format: "2026-12-31T15:16:39". */
export function toRomanianTime(time: number) {
  const year = new Date(time).getUTCFullYear();
  const isSummerTime = time >= getClockChange(year, 2) && time < getClockChange(year, 9);
  return new Date(time + (isSummerTime ? 3 : 2) * HOUR_MS).toISOString().slice(0, 19);
}

/** Returns the date in Romania, in the format YYYY-MM-DD. `daysLater` is counted from today. */
export function getRomanianDate(daysLater = 0) {
  const today = toRomanianTime(Date.now()).slice(0, 10);
  return new Date(Date.parse(today) + daysLater * DAY_MS).toISOString().slice(0, 10);
}

/** Formats the time at which data was loaded. After midnight, adds the date, so that it doesn't look like today's. */
export function formatLoadTime(time: number) {
  const date = new Date(time);
  const isToday = date.toDateString() === new Date().toDateString();
  return formatDate(date, isToday ? 'HH:mm' : 'HH:mm din D MMMM');
}

/**
 * Removes the dots from abbreviated months: "feb." → "feb", "5 feb.2021" → "5 feb 2021". Used only by the operator's other
 * apps.
 */
export const removeDot = (text: string) => text.split('.').slice(0, 2).filter(Boolean).join(' ');

/** Also removes the dot from an abbreviated month: "feb." → "Feb". */
export const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).replace('.', '');

const dayAndMonth = (date: DateLike, month: 'MMM' | 'MMMM') =>
  `${dateFormatter(date, 'D')} ${capitalize(dateFormatter(date, month))}`.trim();

export const DateFormatters = {
  getTimePeriod: (start: DateLike, end: DateLike) => `${dayAndMonth(start, 'MMM')} - ${dayAndMonth(end, 'MMM')}`,
  getYear: (date: DateLike) => getParsedDate(date).getFullYear(),
  getMonth: (date: DateLike) => capitalize(dateFormatter(date, 'MMMM')),
  getShortMonth: (date: DateLike) => dateFormatter(date, 'MMM'),
  getMonthNumber: (date: DateLike) => dateFormatter(date, 'M'),
  getDueDate: (date: DateLike) => dayAndMonth(date, 'MMMM'),
  getMonthWithYear: (date: DateLike) => `${capitalize(dateFormatter(date, 'MMMM'))}  ${dateFormatter(date, 'YYYY')}`,
  subtractMonthsFromDate,
};
