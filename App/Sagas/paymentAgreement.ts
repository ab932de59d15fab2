import type { Action } from 'redux';
import { delay, put, race } from 'redux-saga/effects';
import { getErrorMessage, isPostponed } from '../Localisation/agreementErrors';
import { appStrings } from '../Localisation/appStrings';
import type { ApiError } from '../Services/apiResponse';
import { paymentAgreementApi } from '../Services/paymentAgreement';
import { toApiError } from '../Services/request';
import { DashboardActions } from '../Store/dashboard';
import { PaymentAgreementActions } from '../Store/paymentAgreement';
import type { ActionOf } from '../Store/slice';
import { call, cancelOn, select, watchLatest } from './tools/effects';
import { createRequestSaga } from './tools/requestSaga';
import { retryUntilResponse } from './tools/retryUntilResponse';

const { paymentAgreement: texts } = appStrings;

const toAgreementError = ({ data, code }: ApiError, message: string) => ({
  ...data?.transactionFault,
  faultCode: code,
  message,
});

const getPaymentAgreement = createRequestSaga(
  () => paymentAgreementApi.getPaymentAgreement(),
  PaymentAgreementActions.getPaymentAgreementSuccess,
  (error) => PaymentAgreementActions.getPaymentAgreementError(toAgreementError(error, getErrorMessage(error.code))),
);

/** The dashboard names the day by which to pay. */
function* refreshDueDate() {
  const user = yield* select(({ auth }) => auth.user);
  if (user) yield put(DashboardActions.getPaymentRequest({ user, userData: user.legacyRole ?? {} }));
}

/** How long a customer waits to hear what has become of a lost answer. */
const TIMEOUT_MS = 15_000;

/** Whether the bill has been postponed, though the call for it failed. */
function* checkIfPostponed() {
  try {
    yield race([
      call(retryUntilResponse, () => paymentAgreementApi.getPaymentAgreement(TIMEOUT_MS)),
      delay(TIMEOUT_MS),
    ]);
    return false;
  } catch (error) {
    return isPostponed(toApiError(error).code);
  }
}

/** Whoever has left the screen meanwhile hears nothing more, but the new day counts all the same. */
function* putPaymentAgreement({ agreementDate }: ActionOf<typeof PaymentAgreementActions.putPaymentAgreement>) {
  let outcome: Action = PaymentAgreementActions.putPaymentAgreementSuccess({
    message: texts.payment_agreement_success,
  });
  try {
    yield* call(paymentAgreementApi.putPaymentAgreement, agreementDate);
  } catch (error) {
    const apiError = toApiError(error);
    if (!(yield* checkIfPostponed()))
      outcome = PaymentAgreementActions.putPaymentAgreementError(toAgreementError(apiError, texts.serviceError));
  }
  yield* refreshDueDate();
  if (yield* select(({ paymentAgreement }) => paymentAgreement.loading)) yield put(outcome);
}

const postPaymentAgreementEmail = createRequestSaga(
  paymentAgreementApi.postPaymentAgreementEmail,
  () => PaymentAgreementActions.postPaymentAgreementSuccess({ message: texts.requestSent }),
  (error) => PaymentAgreementActions.postPaymentAgreementError(toAgreementError(error, texts.payment_agreement_error)),
);

/** The customer has left the screen: an answer that comes now must not be the first thing on it next time. */
const RESET_TYPE = PaymentAgreementActions.resetPaymentAgreement.type;

export function* watchPaymentAgreementActions() {
  yield watchLatest(PaymentAgreementActions.getPaymentAgreement, cancelOn(RESET_TYPE, getPaymentAgreement));
  yield watchLatest(PaymentAgreementActions.putPaymentAgreement, putPaymentAgreement);
  yield watchLatest(PaymentAgreementActions.postPaymentAgreement, cancelOn(RESET_TYPE, postPaymentAgreementEmail));
}
