import { DateFormatters, type DateLike } from '../helpers';

/** One month. What else it holds is kept, and handed back when it is pressed. */
export interface Bill {
  id?: string;
  /** Null: there is a bill, but its amount can't be had. */
  value?: number | null;
  currency?: string;
  isCurrencyFirst?: boolean;
  startDate: DateLike;
  endDate: DateLike;
  issueDate?: DateLike;
}

/** Without a value it only holds the place of a month before the first bill. */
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
  /** A bill without a date of issue is named after the first day of its period, not the last. */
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

/** The newest bills, the oldest of them first; where there are too few, months without a bill stand before them. */
export function getDataFormatted(data: readonly Bill[], minBars: number, maxBars: number, config: Config): Bar[] {
  const isCut = maxBars > 0 && (minBars === 0 || data.length > maxBars);
  const missing = isCut || data.length === 0 ? 0 : Math.max(0, minBars - data.length);
  const earlier = Array.from({ length: missing }, (_, i) => createEarlierMonth(data[0], missing - i));
  return [...earlier, ...(isCut ? data.slice(-maxBars) : data)].map((bill) => toBar(bill, config));
}

export const amountOf = ({ value, currency = '', isCurrencyFirst }: Bar) =>
  (isCurrencyFirst ? [currency.trim(), value] : [value, currency.trim()]).join(' ');

const isJanuary = ({ monthNumber }: Bar) => Number(monthNumber) === 1;

/** The year stands beside its first January. */
export const shouldShowYear = (bars: readonly Bar[], index: number) =>
  isJanuary(bars[index]) && bars[index - 1]?.year !== bars[index].year;
