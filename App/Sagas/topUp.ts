import { put } from 'redux-saga/effects';
import { phoneNumber } from '../Customer/appUser';
import { quoFlexService } from '../Services/quoFlex';
import { failureOf } from '../Services/request';
import { topUpService } from '../Services/topUp';
import { readAmount } from '../Store/check';
import { DashboardActions } from '../Store/dashboard';
import { planOf, QuoFlexActions, QuoFlexSelectors } from '../Store/quoFlex';
import type { ActionOf } from '../Store/slice';
import { TopUpActions, TopUpSelectors, type VoucherCredit } from '../Store/topUp';
import { creditPurchase, keepCredit, refreshCredit } from './credit';
import { readOffers } from './prepaidOffers';
import { asks } from './tools/asks';
import { call, latest, leading, select } from './tools/effects';
import { inSheet, payByCard } from './tools/payByCard';
import { pays } from './tools/payments';

function* getRecommendedTopUpValue() {
  try {
    const recommended = yield* call(topUpService.recommendedTopUpDefaultValue);
    yield put(TopUpActions.getRecommendedTopUpValueSuccess(recommended));
    yield put(TopUpActions.convertEuroToRonAttempt(yield* select(TopUpSelectors.selectTopUpAmount)));
  } catch (error) {
    yield put(TopUpActions.getRecommendedTopUpValueError(failureOf(error)));
  }
}

function* getBalance() {
  try {
    yield* keepCredit(yield* call(topUpService.getBalance));
  } catch (error) {
    yield put(TopUpActions.getBalanceError(failureOf(error)));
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
    isByPage: !cardToken || Boolean(directPaymentWithNewCard),
    paid: (result) => TopUpActions.topUpSuccess(result, isDebtPaid),
    failed: TopUpActions.topUpError,
    failure: 'topUpFailure',
    noFunds: 'topUpNoFunds',
  });
  if (state === 'done') yield put(QuoFlexActions.setFlexProps('isPrepaidToFlexEnabled', true));
}

function* topUpScratchCard({ scratchCard, phoneNumber }: ActionOf<typeof TopUpActions.topUpScratchCardAttempt>) {
  const { state, fault, answer } = yield* pays({
    ...(yield* creditPurchase<VoucherCredit>(phoneNumber, (credit) => readAmount(credit?.rechargedCredit))),
    send: () => topUpService.topUpScratchCard(scratchCard, phoneNumber),
  });
  if (state === 'done') yield put(TopUpActions.topUpScratchCardSuccess(answer));
  else yield put(TopUpActions.topUpScratchCardError(fault?.data?.transactionFault, state === 'unanswered'));
}

function* payFlexPlan() {
  const { auth, quoFlex, payment } = yield* select((state) => state);
  const plan = planOf(phoneNumber(auth.user));
  const tokenId = (!payment.directPaymentWithNewCard && payment.selectedPaymentMethod?.tokenId) || undefined;
  yield* payByCard({
    what: plan,
    changes: () => [{ record: plan, fields: { gracePeriod: null } }],
    send: () => topUpService.manualPayment(quoFlex.quoFlexScheduleId, tokenId),
    isByPage: tokenId === undefined,
    *readAnew() {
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
  const on = TopUpActions;
  const { checkPhoneNoValidity, convertEuroToRon } = topUpService;
  yield latest(on.getRecommendedTopUpValueAttempt, getRecommendedTopUpValue);
  yield latest(
    on.convertEuroToRonAttempt,
    asks(({ amount }) => convertEuroToRon(amount), on.convertEuroToRonSuccess, on.convertEuroToRonError),
  );
  yield latest(on.getBalanceAttempt, getBalance);
  yield latest(on.showTopUpModal, function* ({ status }) {
    if (status) yield* refreshCredit();
  });
  yield latest(
    on.checkPhoneNoValidityAttempt,
    asks(({ phoneNo }) => checkPhoneNoValidity(phoneNo), on.checkPhoneNoValiditySuccess, on.checkPhoneNoValidityError),
  );
  yield leading(on.topUpAttempt, inSheet(topUp));
  yield leading(on.topUpScratchCardAttempt, inSheet(topUpScratchCard));
  yield leading(on.quoFlexManualPaymentAttempt, inSheet(payFlexPlan));
}
