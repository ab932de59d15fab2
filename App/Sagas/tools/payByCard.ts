import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import type { ApiError } from '../../Services/apiResponse';
import { PaymentActions, type PaymentResult } from '../../Store/payment';
import { TopUpActions } from '../../Store/topUp';
import type { TopUpModalContent } from '../../Store/topUpModalContent';
import { cancelOnClose } from './currentScreen';
import { select } from './effects';
import { type Payable, runPayment } from './payments';

const isForLackOfFunds = ({ code, data }: ApiError) =>
  code === 'EC02406' || data?.transactionFault?.faultMessage === 'Insufficient funds';

interface CardPayment extends Omit<Payable<PaymentResult>, 'show'> {
  /** Also sent where the answer leads to the bank's pages, on which the payment goes on. */
  paid: (result: PaymentResult) => Action;
  failed: (failure: unknown, isOutcomeUnknown: boolean) => Action;
  /** The sheet's bodies. */
  failure: TopUpModalContent;
  noFunds: TopUpModalContent;
}

/** Pays by card in the top-up sheet, which shows how it goes. */
export function* payByCard({ paid, failed, failure, noFunds, ...purchase }: CardPayment) {
  const { state, fault, answer } = yield* runPayment({
    ...purchase,
    *show(result) {
      yield put(paid(result));
    },
    *onLateSuccess() {
      const { isModalVisible, isOutcomeUnknown, modalContent } = yield* select(({ topUp }) => topUp);
      const isStillRead = isModalVisible && isOutcomeUnknown && modalContent === failure;
      if (isStillRead) yield put(paid(undefined));
    },
  });
  if (state === 'done') {
    if (!answer) yield put(PaymentActions.getCardsAttempt()); // the bank's page may have saved a new one
    yield put(paid(answer));
  } else if (state === 'refused' || fault) {
    yield put(failed(fault, state === 'unanswered'));
    yield put(TopUpActions.setModalContent(fault && isForLackOfFunds(fault) ? noFunds : failure));
  } // else the bank's page was left for the form, which says it
  return state;
}

/** A worker for what is paid in the top-up sheet: nobody waits for it once that has closed. */
export const cancelOnTopUpClose = <A>(worker: (action: A) => Generator) =>
  cancelOnClose(TopUpActions.showTopUpModal, worker);
