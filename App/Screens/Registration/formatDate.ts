import { formatDate } from '../../Localisation/dates';

export const formatDateSlashFormat = (date: Date) => formatDate(date, 'DD/MM/YYYY');

/** Format of the back end. Uses local time, because midnight in Romania is still the previous day in UTC. */
export const formatDateLineFormat = (date: Date) => formatDate(date, 'YYYY-MM-DD');

/** "1990-04-12", with or without a time → that day in local time. */
export function parseDay(text = ''): Date | undefined {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(text)?.map(Number) ?? [];
  return day ? new Date(year, month - 1, day) : undefined;
}
