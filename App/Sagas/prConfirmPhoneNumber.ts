import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { confirmNewPhoneNumberService as service } from '../Services/prConfirmPhoneNumber';
import { toApiError } from '../Services/request';
import { PRConfirmPhoneNumberActions } from '../Store/prConfirmPhoneNumber';
import { PrepaidRegSelectors } from '../Store/prepaidReg';
import type { ActionOf } from '../Store/slice';
import { waitForScreen } from './tools/currentScreen';
import { call, select, watchLatest } from './tools/effects';

/** The back end may refuse without a code of its own: that is told as well. */
const toErrorCode = (error: unknown) => toApiError(error).code ?? 'general_error';

function* prSendSmsAttemptSaga({ msisdn }: ActionOf<typeof PRConfirmPhoneNumberActions.prSendSmsAttempt>) {
  try {
    yield* call(service.sendSms, msisdn);
    yield put(PRConfirmPhoneNumberActions.prSendSmsSuccess());
  } catch (error) {
    yield put(PRConfirmPhoneNumberActions.prSendSmsError(toErrorCode(error)));
  }
}

function* prConfirmPhoneNumberAttemptSaga({
  code,
}: ActionOf<typeof PRConfirmPhoneNumberActions.prConfirmPhoneNumberAttempt>) {
  try {
    // The app keeps nothing of the sign-in that the code was good for.
    yield* call(service.registerNewPrepaidPhoneNo, code);
    yield put(PRConfirmPhoneNumberActions.prConfirmPhoneNumberSuccess());
    yield* waitForScreen('ValidateNewPhoneNumberScreen', 'EnrollNewPhoneNumberScreen', 'DashboardScreen');
    // Nobody goes back to a code that has been used.
    yield* call(rootNavigationService.navigate, 'DashboardScreen');
    yield* call(rootNavigationService.navigate, 'ConfirmNewPhoneNumberScreen');
  } catch (error) {
    yield put(PRConfirmPhoneNumberActions.prConfirmPhoneNumberError(toErrorCode(error)));
  }
}

function* prResendOtcSaga() {
  yield put(PRConfirmPhoneNumberActions.prSendSmsAttempt(yield* select(PrepaidRegSelectors.selectMsisdn)));
}

export function* watchPRConfirmPhoneNumberActions() {
  yield watchLatest(PRConfirmPhoneNumberActions.prConfirmPhoneNumberAttempt, prConfirmPhoneNumberAttemptSaga);
  yield watchLatest(PRConfirmPhoneNumberActions.prResendOtc, prResendOtcSaga);
  yield watchLatest(PRConfirmPhoneNumberActions.prSendSmsAttempt, prSendSmsAttemptSaga);
}
