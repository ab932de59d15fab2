import { type ApiRoutes, createRecords, inDays, prime } from '../apiHelpers.ts';

interface Schedule {
  scheduleId: string;
  amountEur: number;
  scheduleCycle: number;
  rechargeNextDate: number | string;
}

const schedules = createRecords<Schedule[]>(
  { irina: [{ scheduleId: 'AT-1', amountEur: 6, scheduleCycle: 28, rechargeNextDate: inDays(9) }] },
  [],
);

const API = '/auto-topup/api';

export const autoTopUp: ApiRoutes = {
  [`GET ${API}/main-offer`]: () => prime.success({ mainOffer: 'Cartela Quorvel', offerDates: [7, 14, 28, 30] }),
  [`GET ${API}/schedule`]: ({ phone }) => {
    const [schedule] = schedules(phone);
    return schedule ? prime.success(schedule) : prime.error('not_found');
  },
  [`POST ${API}/schedule`]: ({ phone, body }) => {
    const { scheduleId = 'AT-2', amountEur, scheduleCycle, rechargeNextDate, tokenId } = body;
    if (!tokenId) return prime.error('no_card');
    const schedule = { scheduleId, amountEur, scheduleCycle, rechargeNextDate };
    schedules(phone).splice(0, 1, schedule);
    return prime.success(schedule);
  },
  [`DELETE ${API}/schedule/:id`]: ({ phone, params }) => {
    if (schedules(phone)[0]?.scheduleId !== params.id) return prime.error('not_found');
    schedules(phone).pop();
    return prime.success({});
  },
};
