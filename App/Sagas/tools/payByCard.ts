import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import type { ApiError } from '../../Services/http/apiResponse';
import { PaymentActions, type PaymentResult } from '../../Store/payment';
import { TopUpActions } from '../../Store/topUp';
import type { TopUpModalContent } from '../../Store/topUpModalContent';
import { cancelOnClose } from './currentScreen';
import { select } from './effects';
import { hasLeftBankPage, type PaymentOptions, runPayment } from './payments';

const isInsufficientFunds = ({ code, data }: ApiError) =>
  code === 'EC02406' || data?.transactionFault?.faultMessage === 'Insufficient funds';

interface CardPayment extends Omit<PaymentOptions<PaymentResult>, 'showBankPage' | 'onLateSuccess'> {
  /** Also dispatched if the result contains the bank's page, which the top-up sheet then shows. */
  onSuccess: (result: PaymentResult) => Action;
  onError: (error: unknown, isOutcomeUnknown: boolean) => Action;
  failureContent: TopUpModalContent;
  noFundsContent: TopUpModalContent;
}

/** Pays by card in the top-up sheet, and shows the outcome there. */
export function* payByCard({ onSuccess, onError, failureContent, noFundsContent, ...options }: CardPayment) {
  const { purchase } = yield* select(({ topUp }) => topUp);
  const outcome = yield* runPayment({
    ...options,
    *showBankPage(result) {
      yield put(onSuccess(result));
    },
    *onLateSuccess() {
      const { topUp } = yield* select((state) => state);
      const isFailureShown = topUp.purchase === purchase && topUp.modalContent === failureContent;
      if (isFailureShown) yield put(onSuccess(undefined));
    },
  });
  const { state, error, response } = outcome;
  if (state === 'done') {
    if (!response) yield put(PaymentActions.getCardsAttempt()); // the user may have saved a new card on the bank's page
    yield put(onSuccess(response));
  } else if (!hasLeftBankPage(outcome)) {
    yield put(onError(error, state === 'unanswered'));
    yield put(TopUpActions.setModalContent(error && isInsufficientFunds(error) ? noFundsContent : failureContent));
  }
  return state;
}

/** Cancels the worker when the top-up sheet closes. */
export const cancelOnTopUpClose = <A>(worker: (action: A) => Generator) =>
  cancelOnClose(TopUpActions.showTopUpModal, worker);
