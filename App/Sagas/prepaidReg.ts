import { put } from 'redux-saga/effects';
import { registrationTexts } from '../Localisation/useRegistrationTexts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { CallFailure } from '../Services/answer';
import { prepaidRegApi } from '../Services/prepaidReg';
import { whyDown } from '../Services/primeClient';
import { failureOf } from '../Services/request';
import { AlertActions } from '../Store/alert';
import { PrepaidRegActions as on, PrepaidRegSelectors, registrationOf } from '../Store/prepaidReg';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/slice';
import { asks } from './tools/asks';
import { call, latest, leading, select } from './tools/effects';
import { fromHere, untilOn } from './tools/here';
import { pays } from './tools/payments';

const { navigate } = rootNavigationService;

/** What is kept of a failure: the call itself holds the pictures and the personal code that it was to send. */
const wordOf = ({ code, message }: CallFailure) => code ?? message;

/** The back end has looked, and says no. */
const isRefusal = ({ status = BROKE_DOWN }: CallFailure) => status < BROKE_DOWN;
const BROKE_DOWN = 500;

const chosenDocument = ({ prepaidReg: { documentType, idType, personType } }: RootState) => ({
  documentType,
  idType,
  personType,
});

function* registerCompany({ formData }: ActionOf<typeof on.registerCuiAttempt>) {
  const isHere = fromHere();
  try {
    yield* call(prepaidRegApi.registerCompany, formData);
  } catch (error) {
    yield put(on.registerCuiError(wordOf(failureOf(error))));
    return;
  }
  const { documentType, idType, personType } = formData;
  const { personType: chosen } = yield* select(chosenDocument);
  yield put(on.registerCuiSuccess());
  if (chosen !== personType) return; // the customer has gone on as somebody else meanwhile
  yield put(on.updateOcrChoice({ documentType, idType, personType })); // of its legal representative
  if (isHere()) yield* call(navigate, 'CameraScreen');
}

/** The picture that was sent is shown until the next screen covers it: the next visit starts without it. */
function* recognise({ payload }: ActionOf<typeof on.startOcrAttempt>) {
  const isHere = fromHere();
  try {
    const answer = yield* call(prepaidRegApi.recognise, payload, yield* select(chosenDocument));
    yield put(answer.document ? on.startOcrSuccess(answer) : on.startOcrError(answer));
    if (isHere()) yield* call(navigate, answer.document ? 'PersonalDataScreen' : 'ErrorScreen');
  } catch (error) {
    const failure = failureOf(error);
    yield put(on.startOcrError({ message: wordOf(failure) }));
    // That the back end is down is told on a screen of its own.
    if (!whyDown(failure) && isHere()) yield* call(navigate, 'ErrorScreen');
  }
  yield put(on.closeCameraModal());
}

/** Nothing of the registration lies beneath its last screen: nobody goes back and registers once more. */
function* finish({ formData }: ActionOf<typeof on.finishRegistrationAttempt>) {
  const document = yield* select(chosenDocument);
  const { state, fault } = yield* pays({
    what: registrationOf(formData.firstName, formData.lastName, yield* select(PrepaidRegSelectors.selectMsisdn)),
    isOfSession: true,
    send: () => prepaidRegApi.finish({ ...formData, ...document }),
  });
  if (state !== 'done') {
    yield put(on.finishRegistrationError(fault && wordOf(fault)));
    if (state === 'refused') yield* tellOfFailure();
    return;
  }
  yield put(on.finishRegistrationSuccess());
  yield* untilOn('PersonalDataScreen', 'CameraScreen', 'ErrorScreen', 'PrepaidStartScreen', 'DashboardScreen');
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
  yield latest(
    on.getIdTypesTorp,
    asks(getIdTypes, on.setIdTypesTorp, (failure) => on.setIdTypesTorpError(wordOf(failure))),
  );
  yield latest(
    on.getCountriesListAttempt,
    asks(getCountries, on.getCountriesListSuccess, (failure) => on.getCountriesListError(wordOf(failure))),
  );
  yield latest(
    on.isPrePaidQuoAttempt,
    asks(
      ({ phoneNumber }) => checkNumber(phoneNumber),
      on.isPrePaidQuoSuccess,
      (failure) => on.isPrePaidQuoError(wordOf(failure), isRefusal(failure)),
    ),
  );
  yield leading(on.registerCuiAttempt, registerCompany);
  yield leading(on.startOcrAttempt, recognise);
  yield leading(on.finishRegistrationAttempt, finish);
  yield latest(on.setIdTypesTorpError, tellOfFailure);
}
