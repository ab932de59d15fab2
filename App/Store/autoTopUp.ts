import { amount, anything, type Infer, list, optional, record } from './tools/schema';
import { type DefineAction, errorPayload, noPayload } from './tools/slice';
import type { ScheduleOutcome, TopUpModalContent } from './topUpModalContent';

export const topUpSchedule = record({
  scheduleId: amount,
  amountEur: amount,
  /** In days. */
  scheduleCycle: amount,
  rechargeNextDate: optional(amount),
});
type TopUpSchedule = Infer<typeof topUpSchedule>;

export const mainOfferWithDates = record({ mainOffer: anything, offerDates: optional(list(amount)) });
type MainOfferWithDates = Infer<typeof mainOfferWithDates>;

export interface AutoTopUpData {
  cardTokenId: string | null;
  topUpAmount: number | string;
  autoTopUpDays: number | string;
  selectedCalendarDate: number | string;
  /** The schedule to change. Missing for a new one. */
  scheduleId?: number | string | null;
}

function tomorrow() {
  const date = new Date();
  return date.setDate(date.getDate() + 1);
}

export const NO_SCHEDULE = {
  isAutoTopUp: false,
  isEditingAutoTopUp: false,
  scheduleId: null as number | string | null,
  /** Days between two top-ups. */
  autoTopUpDays: 18 as number | string,
  /** Date of the next top-up: a timestamp in ms, or a string from the back end. */
  selectedCalendarDate: tomorrow() as number | string,
  mainOffer: null as unknown,
  /** Available intervals in days, in display order. */
  horizontalWheelValues: [7, 14, 18, 28, 21, 35, 42].map((value): { value: number | string } => ({ value })),
};

const toScheduleState = (schedule: TopUpSchedule, current: { selectedCalendarDate: number | string }) => ({
  topUpAmount: schedule.amountEur,
  selectedCalendarDate: schedule.rechargeNextDate ?? current.selectedCalendarDate,
  autoTopUpDays: schedule.scheduleCycle,
  scheduleId: schedule.scheduleId,
});

/** Other fields of the `topUp` slice that these actions change. */
type Sheet = {
  topUpAmount: number | string;
  spinnerLoading: boolean;
  modalContent: TopUpModalContent | ScheduleOutcome;
};

/** Recurring top-ups, a part of the `topUp` slice. Used only by the operator's other apps. */
export const defineScheduleActions = (on: DefineAction<typeof NO_SCHEDULE & Sheet>) => ({
  getAutoTopUpDataAttempt: on(noPayload),
  getAutoTopUpDataSuccess: on(
    (payload: TopUpSchedule) => ({ payload }),
    (state, { payload }) => toScheduleState(payload, state),
  ),
  getAutoTopUpDataError: on(errorPayload),
  autoTopUpMainDateAttempt: on(noPayload),
  autoTopUpMainDateSuccess: on(
    (payload: MainOfferWithDates) => ({ payload }),
    (_, { payload: { mainOffer = null, offerDates = [] } }) => ({
      mainOffer,
      horizontalWheelValues: offerDates.map((value) => ({ value })),
    }),
  ),
  autoTopUpMainDateError: on(errorPayload),
  autoTopUpScheduleAttempt: on((autoTopUpData: AutoTopUpData) => ({ autoTopUpData }), { spinnerLoading: true }),
  autoTopUpScheduleSuccess: on(
    (payload: TopUpSchedule) => ({ payload }),
    (state, { payload }) => ({
      ...toScheduleState(payload, state),
      spinnerLoading: false,
      modalContent: state.scheduleId === null ? 'autoTopUpSuccess' : 'autoTopUpEdit',
    }),
  ),
  autoTopUpScheduleError: on(errorPayload, ({ scheduleId }) => ({
    spinnerLoading: false,
    modalContent: scheduleId === null ? 'autoTopUpFailure' : 'autoTopUpEdit',
  })),
  deleteAutoTopUpScheduleAttempt: on((scheduleId: number | string) => ({ scheduleId }), { spinnerLoading: true }),
  deleteAutoTopUpScheduleSuccess: on((payload: unknown) => ({ payload }), {
    scheduleId: null,
    modalContent: 'deletedAutoTopUpDataSuccess',
    spinnerLoading: false,
  }),
  deleteAutoTopUpScheduleError: on(errorPayload, {
    modalContent: 'deleteAutoTopUpDataFailure',
    spinnerLoading: false,
  }),
});
