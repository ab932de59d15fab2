import type { Action } from 'redux';
import { put, race, call as start } from 'redux-saga/effects';
import { getErrorMessage, isPostponed } from '../Localisation/agreementErrors';
import { appStrings } from '../Localisation/appStrings';
import type { CallFailure } from '../Services/answer';
import { paymentAgreementApi } from '../Services/paymentAgreement';
import { failureOf } from '../Services/request';
import { DashboardActions } from '../Store/dashboard';
import { PaymentAgreementActions as actions } from '../Store/paymentAgreement';
import type { ActionOf } from '../Store/slice';
import { asks } from './tools/asks';
import { call, latest, select, until } from './tools/effects';
import { pause } from './tools/pause';
import { untilAnswered } from './tools/untilAnswered';

const { paymentAgreement: texts } = appStrings;

const faultOf = ({ data, code }: CallFailure, message: string) => ({
  ...data?.transactionFault,
  faultCode: code,
  message,
});

const getPaymentAgreement = asks(
  () => paymentAgreementApi.getPaymentAgreement(),
  actions.getPaymentAgreementSuccess,
  (failure) => actions.getPaymentAgreementError(faultOf(failure, getErrorMessage(failure.code))),
);

/** The dashboard names the day by which to pay. */
function* showNewDay() {
  const user = yield* select(({ auth }) => auth.user);
  if (user) yield put(DashboardActions.getPaymentRequest({ user, userData: user.legacyRole ?? {} }));
}

/** How long a customer waits to hear what has become of a lost answer. */
const PATIENCE = 15_000;

/** Whether the bill has been postponed, though the call for it failed. */
function* isDone() {
  try {
    yield race([start(untilAnswered, () => paymentAgreementApi.getPaymentAgreement(PATIENCE)), start(pause, PATIENCE)]);
    return false;
  } catch (error) {
    return isPostponed(failureOf(error).code);
  }
}

/** Whoever has left the screen meanwhile hears nothing more, but the new day counts all the same. */
function* putPaymentAgreement({ agreementDate }: ActionOf<typeof actions.putPaymentAgreement>) {
  let outcome: Action = actions.putPaymentAgreementSuccess({ message: texts.payment_agreement_success });
  try {
    yield* call(paymentAgreementApi.putPaymentAgreement, agreementDate);
  } catch (error) {
    const failure = failureOf(error);
    if (!(yield* isDone())) outcome = actions.putPaymentAgreementError(faultOf(failure, texts.serviceError));
  }
  yield* showNewDay();
  if (yield* select(({ paymentAgreement }) => paymentAgreement.loading)) yield put(outcome);
}

const postPaymentAgreementEmail = asks(
  paymentAgreementApi.postPaymentAgreementEmail,
  () => actions.postPaymentAgreementSuccess({ message: texts.requestSent }),
  (failure) => actions.postPaymentAgreementError(faultOf(failure, texts.payment_agreement_error)),
);

/** The customer has left the screen: an answer that comes now must not be the first thing on it next time. */
const LEFT = actions.resetPaymentAgreement.type;

export function* watchPaymentAgreementActions() {
  yield latest(actions.getPaymentAgreement, until(LEFT, getPaymentAgreement));
  yield latest(actions.putPaymentAgreement, putPaymentAgreement);
  yield latest(actions.postPaymentAgreement, until(LEFT, postPaymentAgreementEmail));
}
