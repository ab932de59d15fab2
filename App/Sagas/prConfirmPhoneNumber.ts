import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { toApiError } from '../Services/http/request';
import { confirmNewPhoneNumberService as service } from '../Services/prConfirmPhoneNumber';
import { PRConfirmPhoneNumberActions } from '../Store/prConfirmPhoneNumber';
import { PrepaidRegSelectors } from '../Store/prepaidReg';
import type { ActionOf } from '../Store/tools/slice';
import { waitForScreen } from './tools/currentScreen';
import { call, select, watchLatest } from './tools/effects';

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
    // The response also contains a session for this number, which the app doesn't need.
    yield* call(service.registerNewPrepaidPhoneNo, code);
    yield put(PRConfirmPhoneNumberActions.prConfirmPhoneNumberSuccess());
    yield* waitForScreen('ValidateNewPhoneNumberScreen', 'EnrollNewPhoneNumberScreen', 'DashboardScreen');
    // Opens the screen above the dashboard, so that the user can't return to the used code.
    yield* call(rootNavigationService.navigate, 'DashboardScreen');
    yield* call(rootNavigationService.navigate, 'ConfirmNewPhoneNumberScreen');
  } catch (error) {
    yield put(PRConfirmPhoneNumberActions.prConfirmPhoneNumberError(toErrorCode(error)));
  }
}

function* prResendOtcSaga() {
  yield put(PRConfirmPhoneNumberActions.prSendSmsAttempt(yield* select(PrepaidRegSelectors.selectMsisdn)));
}

export function watchPRConfirmPhoneNumberActions() {
  watchLatest(PRConfirmPhoneNumberActions.prConfirmPhoneNumberAttempt, prConfirmPhoneNumberAttemptSaga);
  watchLatest(PRConfirmPhoneNumberActions.prResendOtc, prResendOtcSaga);
  watchLatest(PRConfirmPhoneNumberActions.prSendSmsAttempt, prSendSmsAttemptSaga);
}
