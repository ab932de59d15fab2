import { formatDate } from '../../Localisation/dates';

export const formatDateSlashFormat = (date: Date) => formatDate(date, 'DD/MM/YYYY');

/** As the back end wants it. Never by way of UTC: in Romania midnight is the day before there. */
export const formatDateLineFormat = (date: Date) => formatDate(date, 'YYYY-MM-DD');

/** The day that "1990-04-12", with or without a time behind it, is here. */
export function parseDay(text = ''): Date | undefined {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(text)?.map(Number) ?? [];
  return day ? new Date(year, month - 1, day) : undefined;
}
