import { DateFormatters, type DateLike, Helpers } from '../../Localisation/dates';
import type { Recharge, RechargeHistory } from '../../Store/prepaidOffers';
import { parseAmount } from '../../Store/schema';

export const monthName = (date: DateLike) => Helpers.capitalize(DateFormatters.getMonth(date));
export const shortMonth = (date: DateLike) => monthName(date).slice(0, 3);

/** The back end names a month by its number alone: one that is still to come this year was in the last. */
const getFirstDayOfMonth = (month: number, today: Date) =>
  new Date(today.getFullYear() - (month > today.getMonth() + 1 ? 1 : 0), month - 1);

/** What was topped up in each month, the newest first. */
export const monthsOf = (history: RechargeHistory, today = new Date()) =>
  history.map(({ month, rechargeHistoryRow: recharges = [] }) => ({
    date: getFirstDayOfMonth(month, today),
    recharges,
  }));

/** Of a month with a top-up whose amount isn't known, nobody knows the sum. */
function sumOf(recharges: readonly Recharge[]) {
  const amounts = recharges.map(({ amount }) => parseAmount(amount) ?? Number.NaN);
  const sum = Math.round(amounts.reduce((whole, amount) => whole + amount, 0));
  return Number.isNaN(sum) ? null : sum;
}

/** For the chart: the oldest month first, in whole euro. */
export const barsOf = (months: ReturnType<typeof monthsOf>) =>
  [...months].reverse().map(({ date, recharges }) => ({
    id: date.toISOString(),
    value: sumOf(recharges),
    currency: '€',
    startDate: date,
    endDate: date,
  }));
