import { DateFormatters, type DateLike } from '../helpers';

/** Bill of one month. Callbacks also receive any extra fields. */
export interface Bill {
  id?: string;
  /** Null if there is a bill but its amount is unavailable. */
  value?: number | null;
  currency?: string;
  isCurrencyFirst?: boolean;
  startDate: DateLike;
  endDate: DateLike;
  issueDate?: DateLike;
}

/** Has no `value` if the month is before the first bill. */
export interface Bar extends Bill {
  timePeriod: string;
  month: string;
  shortMonth: string;
  /** 1 for January. */
  monthNumber: number | string;
  year: number | string;
}

type Dates = Pick<Bill, 'startDate' | 'endDate' | 'issueDate'> & { isStartDateBillDate: boolean };
type Formatter<T = string> = (date: DateLike, dates: Dates) => T;

export interface Formatters {
  getTimePeriod: (startDate: DateLike, endDate: DateLike, dates: Dates) => string;
  getYear: Formatter<number | string>;
  getMonth: Formatter;
  getShortMonth: Formatter;
  getMonthNumber: Formatter<number | string>;
}

interface Config extends Formatters {
  isStartDateBillDate: boolean;
}

function toBar(bill: Bill, config: Config): Bar {
  const { startDate, endDate, issueDate } = bill;
  const dates = { startDate, endDate, issueDate, isStartDateBillDate: config.isStartDateBillDate };
  const date = issueDate ?? (config.isStartDateBillDate ? startDate : endDate);
  return {
    ...bill,
    timePeriod: config.getTimePeriod(startDate, endDate, dates),
    month: config.getMonth(date, dates),
    shortMonth: config.getShortMonth(date, dates),
    monthNumber: config.getMonthNumber(date, dates),
    year: config.getYear(date, dates),
  };
}

const subtractMonths = DateFormatters.subtractMonthsFromDate;
const createEarlierMonth = ({ startDate, endDate, issueDate }: Bill, months: number): Bill => ({
  startDate: subtractMonths(startDate, months),
  endDate: subtractMonths(endDate, months),
  issueDate: issueDate && subtractMonths(issueDate, months),
});

/** Returns the newest bills, oldest first. If there are too few, the result starts with empty months. */
export function getDataFormatted(data: readonly Bill[], minBars: number, maxBars: number, config: Config): Bar[] {
  const isLimited = maxBars > 0 && (minBars === 0 || data.length > maxBars);
  const missingCount = isLimited || data.length === 0 ? 0 : Math.max(0, minBars - data.length);
  const emptyMonths = Array.from({ length: missingCount }, (_, i) => createEarlierMonth(data[0], missingCount - i));
  return [...emptyMonths, ...(isLimited ? data.slice(-maxBars) : data)].map((bill) => toBar(bill, config));
}

export const formatAmount = ({ value, currency = '', isCurrencyFirst }: Bar) =>
  (isCurrencyFirst ? [currency.trim(), value] : [value, currency.trim()]).join(' ');

const isJanuary = ({ monthNumber }: Bar) => Number(monthNumber) === 1;

/** Whether to show the year next to this bar. Each year appears once, next to its first January. */
export const shouldShowYear = (bars: readonly Bar[], index: number) =>
  isJanuary(bars[index]) && bars[index - 1]?.year !== bars[index].year;
