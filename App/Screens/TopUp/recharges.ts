import { capitalize, DateFormatters, type DateLike, getRomanianDate, parseDate } from '../../Localisation/dates';
import type { Recharge, RechargeHistory } from '../../Store/prepaidOffers';
import { parseAmount } from '../../Store/tools/schema';

export const getMonthName = (date: DateLike) => capitalize(DateFormatters.getMonth(date));
export const getShortMonthName = (date: DateLike) => getMonthName(date).slice(0, 3);

/** Day of the month that belongs to the same month in every time zone. The user may fly to another one. */
const MID_MONTH = 15;

/** Adds the years, because the API only returns the number of each month, the latest one first. */
export function monthsOf(history: RechargeHistory, today = parseDate(getRomanianDate())) {
  let laterMonth = new Date(today.getFullYear(), today.getMonth() + 1, MID_MONTH);
  return history.map(({ month, rechargeHistoryRow: recharges = [] }) => {
    const date = new Date(laterMonth.getFullYear(), month - 1, MID_MONTH);
    if (date >= laterMonth) date.setFullYear(date.getFullYear() - 1);
    laterMonth = date;
    return { date, recharges };
  });
}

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
