import { setTimeZone } from '../../../test/setTimeZone';
import { rechargeHistory } from '../../Store/prepaidOffers';
import { barsOf, getMonthName, monthsOf } from './recharges';

const recharge = (amount: number | string | null) => ({ summary: 'Card', date: '2026-03-03T14:05:00', amount });

test('starts with this year in the first hours of a month, when the previous one hasn’t ended abroad', () => {
  jest.useFakeTimers({ now: new Date('2027-01-31T22:30:00Z') });
  const years = monthsOf([2, 1, 12].map((month) => ({ month }))).map(({ date }) => date.getFullYear());
  expect(years).toEqual([2027, 2027, 2026]);
});

test('sorts the bars from the oldest month, each in the right year', () => {
  const monthlyRechargeHistoryList = [
    { month: 2, rechargeHistoryRow: [recharge(5), recharge('10'), recharge(2.5)] },
    { month: 1, rechargeHistoryRow: [recharge('?'), recharge(null)] },
    ...[12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2].map((month) => ({ month })),
  ];
  const response = rechargeHistory({ monthlyRechargeHistoryList }, 'the response');
  const bars = barsOf(monthsOf(response.monthlyRechargeHistoryList ?? [], new Date(2027, 1, 28)));
  expect(bars.map(({ id }) => id)).toEqual([...new Set(bars.map(({ id }) => id))].sort());
  const names = bars.map(({ startDate, value }) => [getMonthName(startDate), startDate.getFullYear(), value]);
  expect(names[0]).toEqual(['Februarie', 2026, 0]);
  expect(names.slice(-3)).toEqual([
    ['Decembrie', 2026, 0],
    ['Ianuarie', 2027, null],
    ['Februarie', 2027, 18],
  ]);
});

test('names the same months after a flight to the west', () => {
  setTimeZone('Europe/Bucharest');
  const months = monthsOf([{ month: 2 }, { month: 1 }]);
  setTimeZone('America/New_York');
  expect(months.map(({ date }) => getMonthName(date))).toEqual(['Februarie', 'Ianuarie']);
});
