const two = (number: number) => String(number).padStart(2, '0');

export const formatDateSlashFormat = (date: Date) =>
  [two(date.getDate()), two(date.getMonth() + 1), date.getFullYear()].join('/');

/** As the back end wants it. Never by way of UTC: in Romania midnight is the day before there. */
export const formatDateLineFormat = (date: Date) =>
  [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())].join('-');

/** The day that "1990-04-12", with or without a time behind it, is here. */
export function readDay(text = ''): Date | undefined {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(text)?.map(Number) ?? [];
  return day ? new Date(year, month - 1, day) : undefined;
}
