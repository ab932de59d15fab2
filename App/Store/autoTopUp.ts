import { amount, anything, type Infer, list, optional, record } from './schema';
import { type DefineAction, noPayload } from './slice';
import type { ScheduleOutcome, TopUpModalContent } from './topUpModalContent';

/** A top-up that comes by itself, as the back end keeps it. */
export const topUpSchedule = record({
  scheduleId: amount,
  amountEur: amount,
  /** In days. */
  scheduleCycle: amount,
  rechargeNextDate: optional(amount),
});
type TopUpSchedule = Infer<typeof topUpSchedule>;

export const scheduleChoices = record({ mainOffer: anything, offerDates: optional(list(amount)) });
type ScheduleChoices = Infer<typeof scheduleChoices>;

export interface AutoTopUpData {
  /** Of the chosen saved card. */
  cardTokenId: string | null;
  topUpAmount: number | string;
  autoTopUpDays: number | string;
  selectedCalendarDate: number | string;
  /** Of the schedule that is changed; without it a new one begins. */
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
  /** From one top-up to the next. */
  autoTopUpDays: 18 as number | string,
  /** When the next one comes: milliseconds since 1970, or the back end's own text. */
  selectedCalendarDate: tomorrow() as number | string,
  mainOffer: null as unknown,
  /** The cycles that can be chosen, in this order. */
  horizontalWheelValues: [7, 14, 18, 28, 21, 35, 42].map((value): { value: number | string } => ({ value })),
};

const toScheduleState = (schedule: TopUpSchedule, known: { selectedCalendarDate: number | string }) => ({
  topUpAmount: schedule.amountEur,
  selectedCalendarDate: schedule.rechargeNextDate ?? known.selectedCalendarDate,
  autoTopUpDays: schedule.scheduleCycle,
  scheduleId: schedule.scheduleId,
});

/** What else of the top-up sheet changes with a schedule. */
type Sheet = {
  topUpAmount: number | string;
  spinnerLoading: boolean;
  modalContent: TopUpModalContent | ScheduleOutcome;
};

/** Credit that comes by itself: a part of the slice `topUp`, for the operator's other apps. */
export const defineScheduleActions = (on: DefineAction<typeof NO_SCHEDULE & Sheet>) => ({
  getAutoTopUpDataAttempt: on(noPayload),
  getAutoTopUpDataSuccess: on(
    (payload: TopUpSchedule) => ({ payload }),
    (state, { payload }) => toScheduleState(payload, state),
  ),
  getAutoTopUpDataError: on((error: unknown) => ({ error })),
  autoTopUpMainDateAttempt: on(noPayload),
  autoTopUpMainDateSuccess: on(
    (payload: ScheduleChoices) => ({ payload }),
    (_, { payload: { mainOffer = null, offerDates = [] } }) => ({
      mainOffer,
      horizontalWheelValues: offerDates.map((value) => ({ value })),
    }),
  ),
  autoTopUpMainDateError: on((error: unknown) => ({ error })),
  autoTopUpScheduleAttempt: on((autoTopUpData: AutoTopUpData) => ({ autoTopUpData }), { spinnerLoading: true }),
  autoTopUpScheduleSuccess: on(
    (payload: TopUpSchedule) => ({ payload }),
    (state, { payload }) => ({
      ...toScheduleState(payload, state),
      spinnerLoading: false,
      modalContent: state.scheduleId === null ? 'autoTopUpSuccess' : 'autoTopUpEdit',
    }),
  ),
  autoTopUpScheduleError: on(
    (error: unknown) => ({ error }),
    ({ scheduleId }) => ({
      spinnerLoading: false,
      modalContent: scheduleId === null ? 'autoTopUpFailure' : 'autoTopUpEdit',
    }),
  ),
  deleteAutoTopUpScheduleAttempt: on((scheduleId: number | string) => ({ scheduleId }), { spinnerLoading: true }),
  deleteAutoTopUpScheduleSuccess: on((payload: unknown) => ({ payload }), {
    scheduleId: null,
    modalContent: 'deletedAutoTopUpDataSuccess',
    spinnerLoading: false,
  }),
  deleteAutoTopUpScheduleError: on((error: unknown) => ({ error }), {
    modalContent: 'deleteAutoTopUpDataFailure',
    spinnerLoading: false,
  }),
});
