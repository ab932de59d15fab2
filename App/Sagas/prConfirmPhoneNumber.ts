import { put } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { confirmNewPhoneNumberService as service } from '../Services/prConfirmPhoneNumber';
import { failureOf } from '../Services/request';
import { PRConfirmPhoneNumberActions as on } from '../Store/prConfirmPhoneNumber';
import { PrepaidRegSelectors } from '../Store/prepaidReg';
import type { ActionOf } from '../Store/slice';
import { call, latest, select } from './tools/effects';
import { untilOn } from './tools/here';

/** The back end may refuse without a code of its own: that is told as well. */
const codeOf = (error: unknown) => failureOf(error).code ?? 'general_error';

function* prSendSmsAttemptSaga({ msisdn }: ActionOf<typeof on.prSendSmsAttempt>) {
  try {
    yield* call(service.sendSms, msisdn);
    yield put(on.prSendSmsSuccess());
  } catch (error) {
    yield put(on.prSendSmsError(codeOf(error)));
  }
}

function* prConfirmPhoneNumberAttemptSaga({ code }: ActionOf<typeof on.prConfirmPhoneNumberAttempt>) {
  try {
    // The app keeps nothing of the sign-in that the code was good for.
    yield* call(service.registerNewPrepaidPhoneNo, code);
    yield put(on.prConfirmPhoneNumberSuccess());
    yield* untilOn('ValidateNewPhoneNumberScreen', 'EnrollNewPhoneNumberScreen', 'DashboardScreen');
    // Nobody goes back to a code that has been used.
    yield* call(rootNavigationService.navigate, 'DashboardScreen');
    yield* call(rootNavigationService.navigate, 'ConfirmNewPhoneNumberScreen');
  } catch (error) {
    yield put(on.prConfirmPhoneNumberError(codeOf(error)));
  }
}

function* prResendOtcSaga() {
  yield put(on.prSendSmsAttempt(yield* select(PrepaidRegSelectors.selectMsisdn)));
}

export function* watchPRConfirmPhoneNumberActions() {
  yield latest(on.prConfirmPhoneNumberAttempt, prConfirmPhoneNumberAttemptSaga);
  yield latest(on.prResendOtc, prResendOtcSaga);
  yield latest(on.prSendSmsAttempt, prSendSmsAttemptSaga);
}
