import { put } from 'redux-saga/effects';
import { phoneNumber } from '../Customer/appUser';
import { quoFlexService } from '../Services/quoFlex';
import { toApiError } from '../Services/request';
import { topUpService } from '../Services/topUp';
import { DashboardActions } from '../Store/dashboard';
import { flexPlanKey, QuoFlexActions, QuoFlexSelectors } from '../Store/quoFlex';
import { parseAmount } from '../Store/schema';
import type { ActionOf } from '../Store/slice';
import { TopUpActions, TopUpSelectors, type VoucherCredit } from '../Store/topUp';
import { creditPurchase, keepCredit, refreshCredit } from './credit';
import { readOffers } from './prepaidOffers';
import { call, select, watchLatest, watchLeading } from './tools/effects';
import { cancelOnTopUpClose, payByCard } from './tools/payByCard';
import { runPayment } from './tools/payments';
import { createRequestSaga } from './tools/requestSaga';

function* getRecommendedTopUpValue() {
  try {
    const recommended = yield* call(topUpService.recommendedTopUpDefaultValue);
    yield put(TopUpActions.getRecommendedTopUpValueSuccess(recommended));
    yield put(TopUpActions.convertEuroToRonAttempt(yield* select(TopUpSelectors.selectTopUpAmount)));
  } catch (error) {
    yield put(TopUpActions.getRecommendedTopUpValueError(toApiError(error)));
  }
}

function* getBalance() {
  try {
    yield* keepCredit(yield* call(topUpService.getBalance));
  } catch (error) {
    yield put(TopUpActions.getBalanceError(toApiError(error)));
    // The tile shows its error instead of the former credit, which would look as if nothing had been paid.
    if (yield* select(({ dashboard }) => dashboard.payment)) yield put(DashboardActions.getPaymentFailure('no answer'));
  }
}

function* topUp({ topUpData }: ActionOf<typeof TopUpActions.topUpAttempt>) {
  const { topUpAmount, phoneNumberFAF, cardToken, directPaymentWithNewCard } = topUpData;
  const isDebtPaid = yield* select(QuoFlexSelectors.selectShowFlexJourneyDebtPaymentSuccess);
  const state = yield* payByCard({
    ...(yield* creditPurchase(phoneNumberFAF, () => Number(topUpAmount))),
    send: () => topUpService.topUpNumber(topUpData),
    isHostedPage: !cardToken || Boolean(directPaymentWithNewCard),
    paid: (result) => TopUpActions.topUpSuccess(result, isDebtPaid),
    failed: TopUpActions.topUpError,
    failure: 'topUpFailure',
    noFunds: 'topUpNoFunds',
  });
  if (state === 'done') yield put(QuoFlexActions.setFlexProps('isPrepaidToFlexEnabled', true));
}

function* topUpScratchCard({ scratchCard, phoneNumber }: ActionOf<typeof TopUpActions.topUpScratchCardAttempt>) {
  const { state, fault, answer } = yield* runPayment({
    ...(yield* creditPurchase<VoucherCredit>(phoneNumber, (credit) => parseAmount(credit?.rechargedCredit))),
    send: () => topUpService.topUpScratchCard(scratchCard, phoneNumber),
  });
  if (state === 'done') yield put(TopUpActions.topUpScratchCardSuccess(answer));
  else yield put(TopUpActions.topUpScratchCardError(fault?.data?.transactionFault, state === 'unanswered'));
}

function* payFlexPlan() {
  const { auth, quoFlex, payment } = yield* select((state) => state);
  const plan = flexPlanKey(phoneNumber(auth.user));
  const tokenId = (!payment.directPaymentWithNewCard && payment.selectedPaymentMethod?.tokenId) || undefined;
  yield* payByCard({
    paymentKey: plan,
    changes: () => [{ record: plan, fields: { gracePeriod: null } }],
    send: () => topUpService.manualPayment(quoFlex.quoFlexScheduleId, tokenId),
    isHostedPage: tokenId === undefined,
    *refreshAndVerify() {
      const now = yield* call(quoFlexService.getQuoFlexStatusData);
      yield put(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: now }));
      yield* readOffers();
      return now !== undefined && !now.gracePeriod;
    },
    minutesToCount: 2,
    paid: TopUpActions.quoFlexManualPaymentSuccess,
    failed: TopUpActions.quoFlexManualPaymentError,
    failure: 'quoFlexManualPaymentFailure',
    noFunds: 'quoFlexManualPaymentNoFunds',
  });
}

export function* watchTopUpActions() {
  const { checkPhoneNoValidity, convertEuroToRon } = topUpService;
  yield watchLatest(TopUpActions.getRecommendedTopUpValueAttempt, getRecommendedTopUpValue);
  yield watchLatest(
    TopUpActions.convertEuroToRonAttempt,
    createRequestSaga(
      ({ amount }) => convertEuroToRon(amount),
      TopUpActions.convertEuroToRonSuccess,
      TopUpActions.convertEuroToRonError,
    ),
  );
  yield watchLatest(TopUpActions.getBalanceAttempt, getBalance);
  yield watchLatest(TopUpActions.showTopUpModal, function* ({ status }) {
    if (status) yield* refreshCredit();
  });
  yield watchLatest(
    TopUpActions.checkPhoneNoValidityAttempt,
    createRequestSaga(
      ({ phoneNo }) => checkPhoneNoValidity(phoneNo),
      TopUpActions.checkPhoneNoValiditySuccess,
      TopUpActions.checkPhoneNoValidityError,
    ),
  );
  yield watchLeading(TopUpActions.topUpAttempt, cancelOnTopUpClose(topUp));
  yield watchLeading(TopUpActions.topUpScratchCardAttempt, cancelOnTopUpClose(topUpScratchCard));
  yield watchLeading(TopUpActions.quoFlexManualPaymentAttempt, cancelOnTopUpClose(payFlexPlan));
}
