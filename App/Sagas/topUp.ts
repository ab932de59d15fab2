import { put } from 'redux-saga/effects';
import type { CallFailure } from '../Services/answer';
import { failureOf } from '../Services/request';
import { topUpService } from '../Services/topUp';
import { DashboardActions } from '../Store/dashboard';
import { hasPage } from '../Store/payment';
import { QuoFlexActions, QuoFlexSelectors } from '../Store/quoFlex';
import type { ActionOf } from '../Store/slice';
import { TopUpActions, TopUpSelectors } from '../Store/topUp';
import { call, latest, leading, select } from './effects';

function* getRecommendedTopUpValue() {
  try {
    const recommended = yield* call(topUpService.recommendedTopUpDefaultValue);
    yield put(TopUpActions.getRecommendedTopUpValueSuccess(recommended));
    yield put(TopUpActions.convertEuroToRonAttempt(yield* select(TopUpSelectors.selectTopUpAmount)));
  } catch (error) {
    yield put(TopUpActions.getRecommendedTopUpValueError(failureOf(error)));
  }
}

function* convertEuroToRon({ amount }: ActionOf<typeof TopUpActions.convertEuroToRonAttempt>) {
  try {
    yield put(TopUpActions.convertEuroToRonSuccess(yield* call(topUpService.convertEuroToRon, amount)));
  } catch (error) {
    yield put(TopUpActions.convertEuroToRonError(failureOf(error)));
  }
}

function* getBalance() {
  try {
    const credit = yield* call(topUpService.getBalance);
    yield put(TopUpActions.getBalanceSuccess(credit));
    // The dashboard's tile shows the same credit.
    if (yield* select(({ dashboard }) => dashboard.payment)) yield put(DashboardActions.getPaymentSuccess(credit));
  } catch (error) {
    yield put(TopUpActions.getBalanceError(failureOf(error)));
    // A tile that goes on showing the former credit says so: it looks as if nothing had been paid.
    if (yield* select(({ dashboard }) => dashboard.payment)) yield put(DashboardActions.getPaymentFailure('no answer'));
  }
}

function* checkPhoneNoValidity({ phoneNo }: ActionOf<typeof TopUpActions.checkPhoneNoValidityAttempt>) {
  try {
    yield put(TopUpActions.checkPhoneNoValiditySuccess(yield* call(topUpService.checkPhoneNoValidity, phoneNo)));
  } catch (error) {
    yield put(TopUpActions.checkPhoneNoValidityError(failureOf(error)));
  }
}

const isForLackOfFunds = ({ code, data }: CallFailure) =>
  code === 'EC02406' || data?.transactionFault?.faultMessage === 'Insufficient funds';

function* topUp({ topUpData }: ActionOf<typeof TopUpActions.topUpAttempt>) {
  const { cardToken, directPaymentWithNewCard } = topUpData;
  const isByNewCard = !cardToken || directPaymentWithNewCard;
  try {
    const isDebtPaid = yield* select(QuoFlexSelectors.selectShowFlexJourneyDebtPaymentSuccess);
    const result = yield* call(topUpService.topUpNumber, topUpData);
    if (isByNewCard && !hasPage(result)) throw new Error('no page to enter the card on');
    yield put(TopUpActions.topUpSuccess(result, isDebtPaid));
  } catch (error) {
    const failure = failureOf(error);
    yield put(TopUpActions.topUpError(failure, !isByNewCard && failure.isOutcomeUnknown));
    yield put(TopUpActions.setModalContent(isForLackOfFunds(failure) ? 'topUpNoFunds' : 'topUpFailure'));
  }
}

function* followTopUp({ payload }: ActionOf<typeof TopUpActions.topUpSuccess>) {
  if (hasPage(payload)) return; // not paid yet
  yield put(QuoFlexActions.setFlexProps('isPrepaidToFlexEnabled', true));
  yield put(TopUpActions.getBalanceAttempt());
}

function* topUpScratchCard({ scratchCard, phoneNumber }: ActionOf<typeof TopUpActions.topUpScratchCardAttempt>) {
  try {
    const credit = yield* call(topUpService.topUpScratchCard, scratchCard, phoneNumber);
    yield put(TopUpActions.topUpScratchCardSuccess(credit));
    yield put(TopUpActions.getBalanceAttempt());
  } catch (error) {
    yield put(TopUpActions.topUpScratchCardError(failureOf(error).data?.transactionFault));
  }
}

export function* watchTopUpActions() {
  yield latest(TopUpActions.getRecommendedTopUpValueAttempt, getRecommendedTopUpValue);
  yield latest(TopUpActions.convertEuroToRonAttempt, convertEuroToRon);
  yield latest(TopUpActions.getBalanceAttempt, getBalance);
  yield latest(TopUpActions.checkPhoneNoValidityAttempt, checkPhoneNoValidity);
  // A second press makes no second payment.
  yield leading(TopUpActions.topUpAttempt, topUp);
  yield latest(TopUpActions.topUpSuccess, followTopUp);
  yield leading(TopUpActions.topUpScratchCardAttempt, topUpScratchCard);
}
