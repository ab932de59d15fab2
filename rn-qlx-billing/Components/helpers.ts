import { formatDate, parseDate, subtractMonthsFromDate } from 'rn-qlx-foundation/Components/dates';
import { Images } from './images';

export type DateLike = Date | string;

const toDate = (date: DateLike) => (typeof date === 'string' ? parseDate(date) : date);
const format = (date: DateLike, pattern: string) => formatDate(toDate(date), pattern);

export const DateFormatters = {
  subtractMonthsFromDate,
  getTimePeriod: (startDate: DateLike, endDate: DateLike) =>
    `${format(startDate, 'D MMM')} - ${format(endDate, 'D MMM')}`,
  getYear: (date: DateLike) => toDate(date).getFullYear(),
  getMonth: (date: DateLike) => format(date, 'MMMM'),
  getShortMonth: (date: DateLike) => format(date, 'MMM'),
  getMonthNumber: (date: DateLike) => format(date, 'M'),
};

/** What a bill can be, as the app tells it. */
export const Bill_Status = {
  SENT: 'sent',
  SETTLED: 'settled',
  PARTIALLY_PAID: 'partiallyPaid',
  NEW: 'new',
  ON_HOLD: 'onHold',
  VALIDATED: 'validated',
} as const;

const { mobileDark, routerDark, tvDark } = Images;
/** Misspelt codes are the back end's. */
const PICTURES: Record<string, number | undefined> = {
  TV: tvDark,
  DATA: mobileDark,
  ROAMING: tvDark,
  BROADBBAND: tvDark,
  HOMEPHONE: routerDark,
};

/** One picture for each service that has one. */
export const ServiceToImageMapper = (imageListProp?: { services?: readonly string[] }) =>
  (imageListProp?.services ?? []).flatMap((service) => PICTURES[service] ?? []);
