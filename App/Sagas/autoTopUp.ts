import { autoTopUpService } from '../Services/autoTopUp';
import type { ActionOf } from '../Store/slice';
import { TopUpActions as on } from '../Store/topUp';
import { asks } from './asks';
import { leading } from './effects';
import { loads } from './loads';

export function* watchAutoTopUpActions() {
  yield loads(
    on.getAutoTopUpDataAttempt,
    autoTopUpService.autoTopUpData,
    on.getAutoTopUpDataSuccess,
    on.getAutoTopUpDataError,
  );
  yield loads(
    on.autoTopUpMainDateAttempt,
    autoTopUpService.autoTopUpMainDate,
    on.autoTopUpMainDateSuccess,
    on.autoTopUpMainDateError,
  );
  // A second press makes no second schedule.
  yield leading(
    on.autoTopUpScheduleAttempt,
    asks(
      ({ autoTopUpData }: ActionOf<typeof on.autoTopUpScheduleAttempt>) =>
        autoTopUpService.autoTopUpSchedule(autoTopUpData),
      on.autoTopUpScheduleSuccess,
      on.autoTopUpScheduleError,
    ),
  );
  yield leading(
    on.deleteAutoTopUpScheduleAttempt,
    asks(
      ({ scheduleId }: ActionOf<typeof on.deleteAutoTopUpScheduleAttempt>) =>
        autoTopUpService.deleteAutoTopUpSchedule(scheduleId),
      on.deleteAutoTopUpScheduleSuccess,
      on.deleteAutoTopUpScheduleError,
    ),
  );
}
