import { put } from 'redux-saga/effects';
import { paymentApi } from '../Services/payment';
import { PaymentActions } from '../Store/payment';
import { call, latest } from './effects';

function* getCards() {
  try {
    yield put(PaymentActions.getCardsSuccess(yield* call(paymentApi.getCards)));
  } catch (failure) {
    yield put(PaymentActions.getCardsError(failure));
  }
}

function* addNewCard() {
  try {
    yield put(PaymentActions.addNewCardSuccess(yield* call(paymentApi.addNewCard)));
  } catch (failure) {
    yield put(PaymentActions.addNewCardError(failure));
  }
}

function* redirectAfterNewCardAdded() {
  yield put(PaymentActions.getCardsAttempt());
}

export function* watchPaymentActions() {
  yield latest(PaymentActions.getCardsAttempt, getCards);
  yield latest(PaymentActions.addNewCardAttempt, addNewCard);
  yield latest(PaymentActions.redirectAfterNewCardAdded, redirectAfterNewCardAdded);
}
