import { capitalize, DateFormatters, type DateLike } from '../../Localisation/dates';
import type { Recharge, RechargeHistory } from '../../Store/prepaidOffers';
import { parseAmount } from '../../Store/tools/schema';

export const getMonthName = (date: DateLike) => capitalize(DateFormatters.getMonth(date));
export const getShortMonthName = (date: DateLike) => getMonthName(date).slice(0, 3);

/** The API returns only the month's number, so a month after the current one belongs to last year. */
const getFirstDayOfMonth = (month: number, today: Date) =>
  new Date(today.getFullYear() - (month > today.getMonth() + 1 ? 1 : 0), month - 1);

export const monthsOf = (history: RechargeHistory, today = new Date()) =>
  history.map(({ month, rechargeHistoryRow: recharges = [] }) => ({
    date: getFirstDayOfMonth(month, today),
    recharges,
  }));

/** Returns null if any amount is unknown. */
function sumOf(recharges: readonly Recharge[]) {
  const amounts = recharges.map(({ amount }) => parseAmount(amount) ?? Number.NaN);
  const sum = Math.round(amounts.reduce((total, amount) => total + amount, 0));
  return Number.isNaN(sum) ? null : sum;
}

/** Chart data in whole euros, the oldest month first. */
export const barsOf = (months: ReturnType<typeof monthsOf>) =>
  [...months].reverse().map(({ date, recharges }) => ({
    id: date.toISOString(),
    value: sumOf(recharges),
    currency: '€',
    startDate: date,
    endDate: date,
  }));
