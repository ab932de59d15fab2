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

export const Bill_Status = {
  SENT: 'sent',
  SETTLED: 'settled',
  PARTIALLY_PAID: 'partiallyPaid',
  NEW: 'new',
  ON_HOLD: 'onHold',
  VALIDATED: 'validated',
} as const;

const { mobileDark, routerDark, tvDark } = Images;
/** Keyed by the back end's service codes, which are partly misspelt. */
const SERVICE_IMAGES: Record<string, number | undefined> = {
  TV: tvDark,
  DATA: mobileDark,
  ROAMING: tvDark,
  BROADBBAND: tvDark,
  HOMEPHONE: routerDark,
};

export const ServiceToImageMapper = (imageListProp?: { services?: readonly string[] }) =>
  (imageListProp?.services ?? []).flatMap((service) => SERVICE_IMAGES[service] ?? []);
