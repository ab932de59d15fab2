import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { getRegistrationTexts, getSmsErrorText } from '../Localisation/registrationTranslations';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { toApiError } from '../Services/http/request';
import { confirmNewPhoneNumberService as service } from '../Services/prConfirmPhoneNumber';
import { PRConfirmPhoneNumberActions } from '../Store/prConfirmPhoneNumber';
import { PrepaidRegSelectors } from '../Store/prepaidReg';
import { store } from '../Store/store';
import type { ActionOf } from '../Store/tools/slice';
import { rememberScreen, showAlertOn, waitForScreen } from './tools/currentScreen';
import { call, cancelOn, select, watchEvery, watchLatest } from './tools/effects';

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
const SCREENS = [
  'ValidateNewPhoneNumberScreen',
  'EnrollNewPhoneNumberScreen',
  'ConfirmNewPhoneNumberScreen',
  'DashboardScreen',
] as const;

type ConfirmAction = ActionOf<typeof PRConfirmPhoneNumberActions.prConfirmPhoneNumberAttempt>;

function* prConfirmPhoneNumberAttemptSaga({ code }: ConfirmAction) {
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
    yield* showAlertOn(SCREENS, error ? 'danger' : 'success', `${number}: ${text}`);
  } else if (error) yield put(PRConfirmPhoneNumberActions.prConfirmPhoneNumberError(error));
  else {
    yield put(PRConfirmPhoneNumberActions.prConfirmPhoneNumberSuccess());
    // Opens the screen above the dashboard, so that the user can't return to the used code.
    yield* call(rootNavigationService.navigate, 'DashboardScreen');
    yield* call(rootNavigationService.navigate, 'ConfirmNewPhoneNumberScreen');
  }
}

/** Ends when the user enters another code for the same number. The check of another number's code continues. */
function* confirmUntilNextCode(action: ConfirmAction) {
  const number = yield* select(PrepaidRegSelectors.selectMsisdn);
  const isNextCode = ({ type }: Action) =>
    type === action.type && PrepaidRegSelectors.selectMsisdn(store.getState()) === number;
  yield* cancelOn(isNextCode, prConfirmPhoneNumberAttemptSaga)(action);
}

function* prResendOtcSaga() {
  yield put(PRConfirmPhoneNumberActions.prSendSmsAttempt(yield* select(PrepaidRegSelectors.selectMsisdn)));
}

export function watchPRConfirmPhoneNumberActions() {
  watchEvery(PRConfirmPhoneNumberActions.prConfirmPhoneNumberAttempt, confirmUntilNextCode);
  watchLatest(PRConfirmPhoneNumberActions.prResendOtc, prResendOtcSaga);
  watchLatest(PRConfirmPhoneNumberActions.prSendSmsAttempt, prSendSmsAttemptSaga);
}
