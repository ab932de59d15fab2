import { autoTopUpService } from '../Services/autoTopUp';
import { TopUpActions } from '../Store/topUp';
import { watchLatest, watchLeading } from './tools/effects';
import { createRequestSaga } from './tools/requestSaga';

export function watchAutoTopUpActions() {
  watchLatest(
    TopUpActions.getAutoTopUpDataAttempt,
    createRequestSaga(
      autoTopUpService.autoTopUpData,
      TopUpActions.getAutoTopUpDataSuccess,
      TopUpActions.getAutoTopUpDataError,
    ),
  );
  watchLatest(
    TopUpActions.autoTopUpMainDateAttempt,
    createRequestSaga(
      autoTopUpService.autoTopUpMainDate,
      TopUpActions.autoTopUpMainDateSuccess,
      TopUpActions.autoTopUpMainDateError,
    ),
  );
  // `watchLeading`, so that a double tap doesn't create two schedules.
  watchLeading(
    TopUpActions.autoTopUpScheduleAttempt,
    createRequestSaga(
      ({ autoTopUpData }) => autoTopUpService.autoTopUpSchedule(autoTopUpData),
      TopUpActions.autoTopUpScheduleSuccess,
      TopUpActions.autoTopUpScheduleError,
    ),
  );
  watchLeading(
    TopUpActions.deleteAutoTopUpScheduleAttempt,
    createRequestSaga(
      ({ scheduleId }) => autoTopUpService.deleteAutoTopUpSchedule(scheduleId),
      TopUpActions.deleteAutoTopUpScheduleSuccess,
      TopUpActions.deleteAutoTopUpScheduleError,
    ),
  );
}
