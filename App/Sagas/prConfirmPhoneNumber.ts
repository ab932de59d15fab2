import { put } from 'redux-saga/effects';
import { getRegistrationTexts, getSmsErrorText } from '../Localisation/registrationTranslations';
import { showAlertText } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { toApiError } from '../Services/http/request';
import { confirmNewPhoneNumberService as service } from '../Services/prConfirmPhoneNumber';
import { PRConfirmPhoneNumberActions } from '../Store/prConfirmPhoneNumber';
import { PrepaidRegSelectors } from '../Store/prepaidReg';
import type { ActionOf } from '../Store/tools/slice';
import { rememberScreen, waitForScreen } from './tools/currentScreen';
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

/** Screens that show the outcome. The user may have gone back to register another number instead. */
const SCREENS = ['ValidateNewPhoneNumberScreen', 'EnrollNewPhoneNumberScreen', 'DashboardScreen'] as const;

function* prConfirmPhoneNumberAttemptSaga({
  code,
}: ActionOf<typeof PRConfirmPhoneNumberActions.prConfirmPhoneNumberAttempt>) {
  const number = yield* select(PrepaidRegSelectors.selectMsisdn);
  const isStillOnScreen = rememberScreen();
  let error: string | undefined;
  try {
    // The response also contains a session for this number, which the app doesn't need.
    yield* call(service.registerNewPrepaidPhoneNo, code);
  } catch (reason) {
    error = toErrorCode(reason);
  }
  yield* waitForScreen(...SCREENS);
  if (!isStillOnScreen()) {
    const texts = getRegistrationTexts(yield* select(PrepaidRegSelectors.selectLanguage));
    const text = error ? getSmsErrorText(texts, error) : texts.prepaid_screen_enroll_new_number_finish_subtitle;
    showAlertText(error ? 'danger' : 'success', `${number}: ${text}`, ...SCREENS);
  } else if (error) yield put(PRConfirmPhoneNumberActions.prConfirmPhoneNumberError(error));
  else {
    yield put(PRConfirmPhoneNumberActions.prConfirmPhoneNumberSuccess());
    // Opens the screen above the dashboard, so that the user can't return to the used code.
    yield* call(rootNavigationService.navigate, 'DashboardScreen');
    yield* call(rootNavigationService.navigate, 'ConfirmNewPhoneNumberScreen');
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
