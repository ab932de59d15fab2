import { put } from 'redux-saga/effects';
import { getRegistrationTexts } from '../Localisation/registrationTranslations';
import { showAlertText } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { ApiError } from '../Services/http/apiResponse';
import { getOutageReason } from '../Services/http/primeClient';
import { toApiError } from '../Services/http/request';
import { prepaidRegApi } from '../Services/prepaidReg';
import { PrepaidRegActions, PrepaidRegSelectors, registrationKey } from '../Store/prepaidReg';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/tools/slice';
import { isOnScreen, rememberScreen, showAlertOn, waitForScreen } from './tools/currentScreen';
import { call, cancelOn, runUntilLogOut, select, watchLatest, watchLeading } from './tools/effects';
import { createQueue } from './tools/queue';
import { createRequestSaga } from './tools/requestSaga';
import { runPayment } from './tools/runPayment';

const { navigate } = rootNavigationService;

/** Returns the part of an error that may be stored. The request contains photos and the personal code. */
const toErrorCode = ({ code, message }: ApiError) => code ?? message;

const selectDocumentChoice = ({ prepaidReg: { documentType, idType, personType } }: RootState) => ({
  documentType,
  idType,
  personType,
});

const createCompanyRegistration = () => {
  const { run: register } = createQueue();
  return function* ({ formData }: ActionOf<typeof PrepaidRegActions.registerCuiAttempt>) {
    const isStillOnScreen = rememberScreen();
    try {
      yield* register((send) => send(() => prepaidRegApi.registerCompany(formData)));
    } catch (error) {
      yield put(PrepaidRegActions.registerCuiError(toErrorCode(toApiError(error))));
      return;
    }
    const { documentType, idType, personType } = formData;
    const { personType: currentPersonType } = yield* select(selectDocumentChoice);
    yield put(PrepaidRegActions.registerCuiSuccess());
    if (currentPersonType !== personType) return; // the user has changed it in the meantime
    yield put(PrepaidRegActions.updateOcrChoice({ documentType, idType, personType })); // for the representative's ID
    if (isStillOnScreen()) yield* call(navigate, 'CameraScreen');
  };
};

/** Removes the photo only after the next screen has opened, so that it stays visible until then. */
function* recogniseDocument({ payload }: ActionOf<typeof PrepaidRegActions.startOcrAttempt>) {
  const isStillOnScreen = rememberScreen();
  try {
    const response = yield* call(prepaidRegApi.recognise, payload, yield* select(selectDocumentChoice));
    yield put(
      response.document ? PrepaidRegActions.startOcrSuccess(response) : PrepaidRegActions.startOcrError(response),
    );
    if (isStillOnScreen()) yield* call(navigate, response.document ? 'PersonalDataScreen' : 'ErrorScreen');
  } catch (error) {
    const apiError = toApiError(error);
    yield put(PrepaidRegActions.startOcrError({ message: toErrorCode(apiError) }));
    // Outages have their own error screen.
    if (!getOutageReason(apiError) && isStillOnScreen()) yield* call(navigate, 'ErrorScreen');
  }
  yield put(PrepaidRegActions.closeCameraModal());
}

/** Screens that users go back to in order to correct their data. */
const FORM_SCREENS = ['PersonalDataScreen', 'ErrorScreen', 'PrepaidStartScreen'] as const;

/**
 * Opens the last screen above the dashboard, so that users can't go back and register again. Those who are already
 * correcting their data stay there, because the corrections weren't sent.
 */
function* finishRegistration({ formData }: ActionOf<typeof PrepaidRegActions.finishRegistrationAttempt>) {
  const isStillOnScreen = rememberScreen();
  const { firstName, lastName } = formData;
  const registration = { ...formData, ...(yield* select(selectDocumentChoice)) };
  const { state, error } = yield* runPayment({
    paymentKey: registrationKey(firstName, lastName, yield* select(PrepaidRegSelectors.selectMsisdn)),
    content: registration,
    isSessionOnly: true,
    send: () => prepaidRegApi.finish(registration),
  });
  if (state !== 'done') {
    yield put(PrepaidRegActions.finishRegistrationError(toErrorCode(error)));
    yield* waitForScreen('DashboardScreen', ...FORM_SCREENS);
    if (yield* select(isOnScreen('DashboardScreen'))) {
      const { general_error, lastRegistration } = yield* selectTexts();
      const text = state === 'refused' ? general_error : lastRegistration.unanswered;
      yield runUntilLogOut(() => showAlertOn(['DashboardScreen'], 'danger', `${firstName} ${lastName}: ${text}`));
    } else if (state === 'refused') yield* showGeneralError(); // the form itself warns if the outcome is unknown
    return;
  }
  yield put(PrepaidRegActions.finishRegistrationSuccess());
  yield* waitForScreen('DashboardScreen', ...FORM_SCREENS);
  if (isStillOnScreen() || (yield* select(isOnScreen('DashboardScreen')))) {
    yield* call(navigate, 'DashboardScreen');
    yield* call(navigate, 'FinishRegistrationScreen');
    return;
  }
  const { prepaid_screen_finish_subtitle: text } = yield* selectTexts();
  showAlertText('success', `${firstName} ${lastName}: ${text}`, ...FORM_SCREENS);
}

/** Shows an alert, because the form itself doesn't show this error. */
function* showGeneralError() {
  const { general_error } = yield* selectTexts();
  showAlertText('danger', general_error, ...FORM_SCREENS);
}

function* selectTexts() {
  return getRegistrationTexts(yield* select(PrepaidRegSelectors.selectLanguage));
}

export function watchPrepaidRegActions() {
  const { getIdTypes, getCountries, checkNumber } = prepaidRegApi;
  watchLatest(
    PrepaidRegActions.getIdTypesTorp,
    createRequestSaga(getIdTypes, PrepaidRegActions.setIdTypesTorp, (error) =>
      PrepaidRegActions.setIdTypesTorpError(toErrorCode(error)),
    ),
  );
  watchLatest(
    PrepaidRegActions.getCountriesListAttempt,
    createRequestSaga(getCountries, PrepaidRegActions.getCountriesListSuccess, (error) =>
      PrepaidRegActions.getCountriesListError(toErrorCode(error)),
    ),
  );
  watchLatest(
    PrepaidRegActions.isPrePaidQuoAttempt,
    createRequestSaga(
      ({ phoneNumber }) => checkNumber(phoneNumber),
      PrepaidRegActions.isPrePaidQuoSuccess,
      (error) => PrepaidRegActions.isPrePaidQuoError(toErrorCode(error), error.isRejection),
    ),
  );
  const { updateCompanyData, closeModal, toggleModal, registerCuiAttempt } = PrepaidRegActions;
  // The user has corrected the company or closed the sheet.
  const isOutdated = [updateCompanyData.type, closeModal.type, toggleModal.type];
  watchLatest(registerCuiAttempt, cancelOn(isOutdated, createCompanyRegistration()));
  watchLeading(PrepaidRegActions.startOcrAttempt, recogniseDocument);
  watchLeading(PrepaidRegActions.finishRegistrationAttempt, finishRegistration);
  watchLatest(PrepaidRegActions.setIdTypesTorpError, showGeneralError);
}
