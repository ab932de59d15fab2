import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import type { ApiError } from '../../Services/apiResponse';
import { PaymentActions, type PaymentResult } from '../../Store/payment';
import { TopUpActions } from '../../Store/topUp';
import type { TopUpModalContent } from '../../Store/topUpModalContent';
import { cancelOnClose } from './currentScreen';
import { select } from './effects';
import { type PaymentOptions, runPayment } from './payments';

const isInsufficientFunds = ({ code, data }: ApiError) =>
  code === 'EC02406' || data?.transactionFault?.faultMessage === 'Insufficient funds';

interface CardPayment extends Omit<PaymentOptions<PaymentResult>, 'showBankPage'> {
  /** Also sent where the answer leads to the bank's pages, on which the payment goes on. */
  onSuccess: (result: PaymentResult) => Action;
  onError: (error: unknown, isOutcomeUnknown: boolean) => Action;
  /** The sheet's bodies. */
  failureContent: TopUpModalContent;
  noFundsContent: TopUpModalContent;
}

/** Pays by card in the top-up sheet, which shows how it goes. */
export function* payByCard({ onSuccess, onError, failureContent, noFundsContent, ...options }: CardPayment) {
  const { state, error, response } = yield* runPayment({
    ...options,
    *showBankPage(result) {
      yield put(onSuccess(result));
    },
    *onLateSuccess() {
      const { isModalVisible, isOutcomeUnknown, modalContent } = yield* select(({ topUp }) => topUp);
      const isFailureShown = isModalVisible && isOutcomeUnknown && modalContent === failureContent;
      if (isFailureShown) yield put(onSuccess(undefined));
    },
  });
  if (state === 'done') {
    if (!response) yield put(PaymentActions.getCardsAttempt()); // the bank's page may have saved a new one
    yield put(onSuccess(response));
  } else if (state === 'refused' || error) {
    yield put(onError(error, state === 'unanswered'));
    yield put(TopUpActions.setModalContent(error && isInsufficientFunds(error) ? noFundsContent : failureContent));
  } // else the bank's page was left for the form, which says it
  return state;
}

/** A worker for what is paid in the top-up sheet: nobody waits for it once that has closed. */
export const cancelOnTopUpClose = <A>(worker: (action: A) => Generator) =>
  cancelOnClose(TopUpActions.showTopUpModal, worker);
