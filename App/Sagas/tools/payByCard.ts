import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { topUpTexts } from '../../Localisation/topUpTexts';
import type { ApiError } from '../../Services/http/apiResponse';
import { PaymentActions, type PaymentResult } from '../../Store/payment';
import { TopUpActions } from '../../Store/topUp';
import type { TopUpModalContent } from '../../Store/topUpModalContent';
import { showOutcome } from './changes';
import { select } from './effects';
import { type PaymentOptions, runPayment } from './runPayment';

const isInsufficientFunds = ({ code, data }: ApiError) =>
  code === 'EC02406' || data?.transactionFault?.faultMessage === 'Insufficient funds';

interface CardPayment extends Omit<PaymentOptions<PaymentResult>, 'showBankPage' | 'onLateSuccess'> {
  /** Also dispatched if the result contains the bank's page, which the top-up sheet then shows. */
  onSuccess: (result: PaymentResult) => Action;
  onError: (error: unknown, isOutcomeUnknown: boolean) => Action;
  failureContent: TopUpModalContent;
  noFundsContent: TopUpModalContent;
}

/** Pays by card in the top-up sheet. For workers of `watchChange`. Returns whether the payment was made. */
export function* payByCard({ onSuccess, onError, failureContent, noFundsContent, ...options }: CardPayment) {
  const outcome = yield* runPayment({
    ...options,
    showBankPage: (result) => showOutcome(onSuccess(result)),
    *onLateSuccess() {
      const { modalContent } = yield* select(({ topUp }) => topUp);
      if (modalContent === failureContent) yield* showOutcome(onSuccess(undefined));
    },
  });
  const { state, error, response } = outcome;
  if (state === 'done') {
    const isShown = yield* showOutcome(onSuccess(response));
    if (isShown && !response) yield put(PaymentActions.getCardsAttempt()); // the user may have saved a new card
  } else if (!outcome.hasLeftBankPage) {
    const isUnknown = state === 'unanswered';
    const isShown = yield* showOutcome(onError(error, isUnknown), isUnknown ? topUpTexts.paymentUnknown : error);
    if (isShown) yield put(TopUpActions.setModalContent(isInsufficientFunds(error) ? noFundsContent : failureContent));
  }
  return state === 'done';
}
