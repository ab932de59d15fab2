import { put } from 'redux-saga/effects';
import { registrationTexts } from '../Localisation/useRegistrationTexts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { ApiError } from '../Services/apiResponse';
import { prepaidRegApi } from '../Services/prepaidReg';
import { getOutageReason } from '../Services/primeClient';
import { toApiError } from '../Services/request';
import { AlertActions } from '../Store/alert';
import { PrepaidRegActions, PrepaidRegSelectors, registrationKey } from '../Store/prepaidReg';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/slice';
import { rememberScreen, waitForScreen } from './tools/currentScreen';
import { call, select, watchLatest, watchLeading } from './tools/effects';
import { runPayment } from './tools/payments';
import { createRequestSaga } from './tools/requestSaga';

const { navigate } = rootNavigationService;

/** What is kept of a failure: the call itself holds the pictures and the personal code that it was to send. */
const wordOf = ({ code, message }: ApiError) => code ?? message;

/** The back end has looked, and says no. */
const isRefusal = ({ status = BROKE_DOWN }: ApiError) => status < BROKE_DOWN;
const BROKE_DOWN = 500;

const chosenDocument = ({ prepaidReg: { documentType, idType, personType } }: RootState) => ({
  documentType,
  idType,
  personType,
});

function* registerCompany({ formData }: ActionOf<typeof PrepaidRegActions.registerCuiAttempt>) {
  const isHere = rememberScreen();
  try {
    yield* call(prepaidRegApi.registerCompany, formData);
  } catch (error) {
    yield put(PrepaidRegActions.registerCuiError(wordOf(toApiError(error))));
    return;
  }
  const { documentType, idType, personType } = formData;
  const { personType: chosen } = yield* select(chosenDocument);
  yield put(PrepaidRegActions.registerCuiSuccess());
  if (chosen !== personType) return; // the customer has gone on as somebody else meanwhile
  yield put(PrepaidRegActions.updateOcrChoice({ documentType, idType, personType })); // of its legal representative
  if (isHere()) yield* call(navigate, 'CameraScreen');
}

/** The picture that was sent is shown until the next screen covers it: the next visit starts without it. */
function* recognise({ payload }: ActionOf<typeof PrepaidRegActions.startOcrAttempt>) {
  const isHere = rememberScreen();
  try {
    const answer = yield* call(prepaidRegApi.recognise, payload, yield* select(chosenDocument));
    yield put(answer.document ? PrepaidRegActions.startOcrSuccess(answer) : PrepaidRegActions.startOcrError(answer));
    if (isHere()) yield* call(navigate, answer.document ? 'PersonalDataScreen' : 'ErrorScreen');
  } catch (error) {
    const failure = toApiError(error);
    yield put(PrepaidRegActions.startOcrError({ message: wordOf(failure) }));
    // That the back end is down is told on a screen of its own.
    if (!getOutageReason(failure) && isHere()) yield* call(navigate, 'ErrorScreen');
  }
  yield put(PrepaidRegActions.closeCameraModal());
}

/** Nothing of the registration lies beneath its last screen: nobody goes back and registers once more. */
function* finish({ formData }: ActionOf<typeof PrepaidRegActions.finishRegistrationAttempt>) {
  const document = yield* select(chosenDocument);
  const { state, fault } = yield* runPayment({
    paymentKey: registrationKey(formData.firstName, formData.lastName, yield* select(PrepaidRegSelectors.selectMsisdn)),
    isOfSession: true,
    send: () => prepaidRegApi.finish({ ...formData, ...document }),
  });
  if (state !== 'done') {
    yield put(PrepaidRegActions.finishRegistrationError(fault && wordOf(fault)));
    if (state === 'refused') yield* tellOfFailure();
    return;
  }
  yield put(PrepaidRegActions.finishRegistrationSuccess());
  yield* waitForScreen('PersonalDataScreen', 'CameraScreen', 'ErrorScreen', 'PrepaidStartScreen', 'DashboardScreen');
  yield* call(navigate, 'DashboardScreen');
  yield* call(navigate, 'FinishRegistrationScreen');
}

/** The form shows nothing of a refusal by itself: its button would seem dead. */
function* tellOfFailure() {
  const { general_error } = registrationTexts(yield* select(PrepaidRegSelectors.selectLanguage));
  const allowedRoutes = ['PrepaidStartScreen', 'PersonalDataScreen'];
  yield put(AlertActions.showAlertMessage({ type: 'danger', messageLabel: general_error, allowedRoutes }));
}

export function* watchPrepaidRegActions() {
  const { getIdTypes, getCountries, checkNumber } = prepaidRegApi;
  yield watchLatest(
    PrepaidRegActions.getIdTypesTorp,
    createRequestSaga(getIdTypes, PrepaidRegActions.setIdTypesTorp, (failure) =>
      PrepaidRegActions.setIdTypesTorpError(wordOf(failure)),
    ),
  );
  yield watchLatest(
    PrepaidRegActions.getCountriesListAttempt,
    createRequestSaga(getCountries, PrepaidRegActions.getCountriesListSuccess, (failure) =>
      PrepaidRegActions.getCountriesListError(wordOf(failure)),
    ),
  );
  yield watchLatest(
    PrepaidRegActions.isPrePaidQuoAttempt,
    createRequestSaga(
      ({ phoneNumber }) => checkNumber(phoneNumber),
      PrepaidRegActions.isPrePaidQuoSuccess,
      (failure) => PrepaidRegActions.isPrePaidQuoError(wordOf(failure), isRefusal(failure)),
    ),
  );
  yield watchLeading(PrepaidRegActions.registerCuiAttempt, registerCompany);
  yield watchLeading(PrepaidRegActions.startOcrAttempt, recognise);
  yield watchLeading(PrepaidRegActions.finishRegistrationAttempt, finish);
  yield watchLatest(PrepaidRegActions.setIdTypesTorpError, tellOfFailure);
}
