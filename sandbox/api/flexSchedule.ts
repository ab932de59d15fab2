import { type ApiRoutes, createRecords, inDays, prime } from '../apiHelpers.ts';
import { renewPlan } from './offers.ts';
import { payByCard } from './payment.ts';

interface Schedule {
  id: string;
  offerId: number;
  offerName: string;
  amountEur: number;
  /** In days. */
  scheduleCycle: number;
  nextRunDate?: string;
  /** The plan has expired and waits for its payment. */
  gracePeriod?: boolean;
}

const CYCLE = 30;
const FLEX_7 = { offerId: 30007, offerName: 'Flex 7', amountEur: 7, scheduleCycle: CYCLE };
/** Monthly payments. Empty if the customer stopped the plan. */
export const schedules = createRecords<Schedule[]>({ irina: [{ ...FLEX_7, id: 'FS-1', gracePeriod: true }] }, []);

const SCHEDULE = '/dxl-sca-bff/open/api/schedule';

export const flexSchedule: ApiRoutes = {
  [`GET ${SCHEDULE}`]: ({ phone }) => prime.success(schedules(phone)[0]),
  [`DELETE ${SCHEDULE}`]: ({ phone, body }) => {
    const [schedule] = schedules(phone);
    if (schedule?.id !== body.scheduleId) return prime.error('not_found');
    schedules(phone).pop();
    return prime.success({});
  },
  [`POST ${SCHEDULE}/manual-payment`]: (request) => {
    const [schedule] = schedules(request.phone);
    if (schedule?.id !== request.body.scheduleId) return prime.error('not_found');
    const renew = () => {
      delete schedule.gracePeriod;
      schedule.nextRunDate = inDays(CYCLE);
      renewPlan(request.phone, schedule.offerId);
    };
    return prime.success(payByCard(request, `${schedule.amountEur} €`, renew));
  },
};
