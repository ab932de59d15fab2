import { put, race, call as start, take } from 'redux-saga/effects';
import { getErrorMessage } from '../Localisation/agreementErrors';
import { appStrings } from '../Localisation/appStrings';
import type { CallFailure } from '../Services/answer';
import { paymentAgreementApi } from '../Services/paymentAgreement';
import { DashboardActions } from '../Store/dashboard';
import { PaymentAgreementActions as actions } from '../Store/paymentAgreement';
import type { ActionOf } from '../Store/slice';
import { asks } from './asks';
import { latest, select } from './effects';

const { paymentAgreement: texts } = appStrings;

const faultOf = ({ data, code }: CallFailure, message: string) => ({
  ...data?.transactionFault,
  faultCode: code,
  message,
});

const getPaymentAgreement = asks(
  paymentAgreementApi.getPaymentAgreement,
  actions.getPaymentAgreementSuccess,
  (failure) => actions.getPaymentAgreementError(faultOf(failure, getErrorMessage(failure.code))),
);

const putPaymentAgreement = asks(
  ({ agreementDate }: ActionOf<typeof actions.putPaymentAgreement>) =>
    paymentAgreementApi.putPaymentAgreement(agreementDate),
  () => actions.putPaymentAgreementSuccess({ message: texts.payment_agreement_success }),
  (failure) => actions.putPaymentAgreementError(faultOf(failure, texts.serviceError)),
);

/** The dashboard names the day by which to pay. */
function* showNewDay() {
  const user = yield* select(({ auth }) => auth.user);
  if (user) yield put(DashboardActions.getPaymentRequest({ user, userData: user.legacyRole ?? {} }));
}

const postPaymentAgreementEmail = asks(
  paymentAgreementApi.postPaymentAgreementEmail,
  () => actions.postPaymentAgreementSuccess({ message: texts.requestSent }),
  (failure) => actions.postPaymentAgreementError(faultOf(failure, texts.payment_agreement_error)),
);

/** An answer that comes after the screen was left must not be the first thing on it next time. */
const whileOpen = <A>(worker: (action: A) => Generator) =>
  function* (action: A): Generator {
    yield race([start(worker, action), take(actions.resetPaymentAgreement.type)]);
  };

export function* watchPaymentAgreementActions() {
  yield latest(actions.getPaymentAgreement, whileOpen(getPaymentAgreement));
  yield latest(actions.putPaymentAgreement, whileOpen(putPaymentAgreement));
  yield latest(actions.putPaymentAgreementSuccess, showNewDay);
  yield latest(actions.postPaymentAgreement, whileOpen(postPaymentAgreementEmail));
}
