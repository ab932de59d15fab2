export const MONTHS =
  'ianuarie februarie martie aprilie mai iunie iulie august septembrie octombrie noiembrie decembrie'.split(' ');
const SHORT_MONTHS = 'ian. feb. mar. apr. mai iun. iul. aug. sept. oct. nov. dec.'.split(' ');
const JUST_A_DAY = /^(\d{4})[-/](\d{2})[-/](\d{2})$/;

const twoDigits = (value: number) => String(value).padStart(2, '0');

const FORMATS: Record<string, (date: Date) => string | number> = {
  YYYY: (date) => date.getFullYear(),
  MMMM: (date) => MONTHS[date.getMonth()],
  MMM: (date) => SHORT_MONTHS[date.getMonth()],
  MM: (date) => twoDigits(date.getMonth() + 1),
  M: (date) => date.getMonth() + 1,
  DD: (date) => twoDigits(date.getDate()),
  D: (date) => date.getDate(),
  HH: (date) => twoDigits(date.getHours()),
  mm: (date) => twoDigits(date.getMinutes()),
};

/** "D MMMM YYYY" → "5 martie 2021". Returns an empty string for an invalid date. */
export const formatDate = (date: Date, pattern: string) =>
  Number.isNaN(date.getTime()) ? '' : pattern.replace(/YYYY|M{1,4}|DD?|HH|mm/g, (part) => String(FORMATS[part](date)));

/**
 * A date without a time starts at midnight in local time, not in UTC. Also accepts "2026/12/31", which phones can't parse
 * themselves.
 */
export const parseDate = (text: string) => new Date(text.replace(JUST_A_DAY, '$1-$2-$3T00:00'));

/** Stays within shorter months: one month before 31 March is 28 February. */
export function subtractMonthsFromDate(date: Date | string, months = 1) {
  const result = typeof date === 'string' ? parseDate(date) : new Date(date);
  const day = result.getDate();
  result.setMonth(result.getMonth() - months);
  if (result.getDate() !== day) result.setDate(0);
  return result;
}
