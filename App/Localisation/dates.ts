import { CALENDAR_NAMES } from './calendarNames';

export type DateLike = Date | string;

const SHORT_MONTHS = 'ian. feb. mar. apr. mai iun. iul. aug. sept. oct. nov. dec.'.split(' ');
const JUST_A_DAY = /^\d{4}-\d{2}-\d{2}$/;

const twoDigits = (value: number) => String(value).padStart(2, '0');

const PARTS: Record<string, (date: Date) => string | number> = {
  YYYY: (date) => date.getFullYear(),
  MMMM: (date) => CALENDAR_NAMES.monthNames[date.getMonth()],
  MMM: (date) => SHORT_MONTHS[date.getMonth()],
  MM: (date) => twoDigits(date.getMonth() + 1),
  M: (date) => date.getMonth() + 1,
  DD: (date) => twoDigits(date.getDate()),
  D: (date) => date.getDate(),
  HH: (date) => twoDigits(date.getHours()),
  mm: (date) => twoDigits(date.getMinutes()),
};

/** "D MMMM YYYY" gives 5 martie 2021. A date that can't be read gives an empty text. */
export const formatDate = (date: Date, pattern: string) =>
  Number.isNaN(date.getTime()) ? '' : pattern.replace(/YYYY|M{1,4}|DD?|HH|mm/g, (part) => String(PARTS[part](date)));

/** A date without a time begins at midnight here, not in Greenwich. */
export const readDate = (text: string) => new Date(JUST_A_DAY.test(text) ? `${text}T00:00` : text);

/** The operator's times are Romanian clock times, whatever offset they carry: it is cut off. */
const getParsedDate = (date: DateLike) => (date instanceof Date ? date : readDate(date.split('+')[0] || date));

export const dateFormatter = (date: DateLike, pattern: string) => formatDate(getParsedDate(date), pattern);

/** An abbreviated month without its dot; a blank stands in the place of a dot between two texts. */
export const removeDot = (text: string) => text.split('.').slice(0, 2).filter(Boolean).join(' ');

/** Takes the dot off an abbreviated month as well. */
const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).replace('.', '');

const dayAndMonth = (date: DateLike, month: 'MMM' | 'MMMM') =>
  `${dateFormatter(date, 'D')} ${capitalize(dateFormatter(date, month))}`.trim();

/** Keeps to the end of a shorter month: a month before 31 March is 28 February. */
function subtractMonthsFromDate(date: DateLike, months = 1) {
  const moved = date instanceof Date ? new Date(date) : readDate(date);
  const day = moved.getDate();
  moved.setMonth(moved.getMonth() - months);
  if (moved.getDate() !== day) moved.setDate(0);
  return moved;
}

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
