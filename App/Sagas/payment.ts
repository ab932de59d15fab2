import { put } from 'redux-saga/effects';
import { paymentApi } from '../Services/payment';
import { failureOf } from '../Services/request';
import { PaymentActions } from '../Store/payment';
import { call, latest } from './effects';

function* getCards() {
  try {
    yield put(PaymentActions.getCardsSuccess(yield* call(paymentApi.getCards)));
  } catch (error) {
    yield put(PaymentActions.getCardsError(failureOf(error)));
  }
}

function* addNewCard() {
  try {
    yield put(PaymentActions.addNewCardSuccess(yield* call(paymentApi.addNewCard)));
  } catch (error) {
    yield put(PaymentActions.addNewCardError(failureOf(error)));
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
