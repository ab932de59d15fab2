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
import { sendChange, showOutcome, watchChange } from './tools/changes';
import { delayInForeground } from './tools/delayInForeground';
import { call, select, watchLatest } from './tools/effects';
import { createRetryingRequestSaga } from './tools/requestSaga';
import { retryUntilResponse } from './tools/retryUntilResponse';

const { paymentAgreement: texts } = appStrings;

const toAgreementError = ({ data, code }: ApiError, message: string, isOutcomeUnknown = false) => ({
  ...data?.transactionFault,
  faultCode: code,
  message,
  isOutcomeUnknown,
});

const getPaymentAgreement = createRetryingRequestSaga(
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

/** Returns whether the bill is postponed although the request failed, or undefined if that can't be found out. */
function* checkIfPostponed() {
  try {
    const { agreement } = yield race({
      agreement: call(retryUntilResponse, () => paymentAgreementApi.getPaymentAgreement(TIMEOUT_MS)),
      hasTimedOut: call(delayInForeground, TIMEOUT_MS),
    });
    return agreement ? false : undefined;
  } catch (error) {
    return isPostponed(toApiError(error).code) || undefined;
  }
}

function* putPaymentAgreement({ agreementDate }: ActionOf<typeof PaymentAgreementActions.putPaymentAgreement>) {
  let outcome: Action = PaymentAgreementActions.putPaymentAgreementSuccess({
    message: texts.payment_agreement_success,
  });
  let failure: Parameters<typeof showOutcome>[1];
  try {
    yield* sendChange(paymentAgreementApi.putPaymentAgreement, agreementDate);
  } catch (error) {
    const apiError = toApiError(error);
    const wasPostponed = yield* checkIfPostponed();
    // If the bill is postponed although this request was refused, an earlier request did that, maybe to another date.
    if (!wasPostponed || !apiError.isOutcomeUnknown) {
      const message = wasPostponed ? texts.getPayment_agreement_error_code_5704 : texts.serviceError;
      // Users are only asked to check what the app couldn't find out.
      const isOutcomeUnknown = apiError.isOutcomeUnknown && wasPostponed === undefined;
      outcome = PaymentAgreementActions.putPaymentAgreementError(toAgreementError(apiError, message, isOutcomeUnknown));
      failure = wasPostponed ? message : { isOutcomeUnknown };
    }
  }
  yield* refreshDueDate();
  yield* showOutcome(outcome, failure);
}

function* postPaymentAgreementEmail() {
  try {
    yield* sendChange(paymentAgreementApi.postPaymentAgreementEmail);
    yield* showOutcome(PaymentAgreementActions.postPaymentAgreementSuccess({ message: texts.requestSent }));
  } catch (error) {
    const apiError = toApiError(error);
    const { isOutcomeUnknown } = apiError;
    const message = isOutcomeUnknown ? texts.requestUnknown : texts.payment_agreement_error;
    const agreementError = toAgreementError(apiError, message, isOutcomeUnknown);
    yield* showOutcome(PaymentAgreementActions.postPaymentAgreementError(agreementError), message);
  }
}

export function watchPaymentAgreementActions() {
  const getName = () => texts.title;
  watchLatest(PaymentAgreementActions.getPaymentAgreement, getPaymentAgreement);
  watchChange(PaymentAgreementActions.putPaymentAgreement, putPaymentAgreement, getName);
  watchChange(PaymentAgreementActions.postPaymentAgreement, postPaymentAgreementEmail, getName);
}
