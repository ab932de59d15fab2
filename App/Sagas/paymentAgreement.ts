import type { Action } from 'redux';
import { put, race } from 'redux-saga/effects';
import { appStrings } from '../Localisation/appStrings';
import { getErrorMessage, isPostponed } from '../Localisation/paymentAgreementErrors';
import type { ApiError } from '../Services/http/apiResponse';
import { toApiError } from '../Services/http/request';
import { paymentAgreementApi } from '../Services/paymentAgreement';
import { DashboardActions } from '../Store/dashboard';
import { PaymentAgreementActions } from '../Store/paymentAgreement';
import type { ActionOf } from '../Store/tools/slice';
import { delayInForeground } from './tools/delayInForeground';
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

function* refreshDueDate() {
  const user = yield* select(({ auth }) => auth.user);
  if (user) yield put(DashboardActions.getPaymentRequest({ user, userData: user.legacyRole ?? {} }));
}

/** How long the user waits while the app checks whether a failed request was carried out. */
const TIMEOUT_MS = 15_000;

/** Returns whether the bill was postponed although the request failed. */
function* checkIfPostponed() {
  try {
    yield race([
      call(retryUntilResponse, () => paymentAgreementApi.getPaymentAgreement(TIMEOUT_MS)),
      call(delayInForeground, TIMEOUT_MS),
    ]);
    return false;
  } catch (error) {
    return isPostponed(toApiError(error).code);
  }
}

/** If the user has left the screen, the outcome isn't shown, but the new due date is still loaded. */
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

/** Dispatched when the user leaves the screen. A later response would otherwise appear at the next visit. */
const RESET_TYPE = PaymentAgreementActions.resetPaymentAgreement.type;

export function watchPaymentAgreementActions() {
  watchLatest(PaymentAgreementActions.getPaymentAgreement, cancelOn(RESET_TYPE, getPaymentAgreement));
  watchLatest(PaymentAgreementActions.putPaymentAgreement, putPaymentAgreement);
  watchLatest(PaymentAgreementActions.postPaymentAgreement, cancelOn(RESET_TYPE, postPaymentAgreementEmail));
}
