import { autoTopUpService } from '../Services/autoTopUp';
import { TopUpActions as on } from '../Store/topUp';
import { asks } from './tools/asks';
import { latest, leading } from './tools/effects';

export function* watchAutoTopUpActions() {
  yield latest(
    on.getAutoTopUpDataAttempt,
    asks(autoTopUpService.autoTopUpData, on.getAutoTopUpDataSuccess, on.getAutoTopUpDataError),
  );
  yield latest(
    on.autoTopUpMainDateAttempt,
    asks(autoTopUpService.autoTopUpMainDate, on.autoTopUpMainDateSuccess, on.autoTopUpMainDateError),
  );
  // A second press makes no second schedule.
  yield leading(
    on.autoTopUpScheduleAttempt,
    asks(
      ({ autoTopUpData }) => autoTopUpService.autoTopUpSchedule(autoTopUpData),
      on.autoTopUpScheduleSuccess,
      on.autoTopUpScheduleError,
    ),
  );
  yield leading(
    on.deleteAutoTopUpScheduleAttempt,
    asks(
      ({ scheduleId }) => autoTopUpService.deleteAutoTopUpSchedule(scheduleId),
      on.deleteAutoTopUpScheduleSuccess,
      on.deleteAutoTopUpScheduleError,
    ),
  );
}
