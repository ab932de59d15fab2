import { put } from 'redux-saga/effects';
import { getPhoneNumber } from '../Customer/appUser';
import { appStrings } from '../Localisation/appStrings';
import { flexTexts } from '../Localisation/flexTexts';
import { topUpTexts } from '../Localisation/topUpTexts';
import { toApiError } from '../Services/http/request';
import { getCardToken, quoFlexService } from '../Services/quoFlex';
import { topUpService } from '../Services/topUp';
import { DashboardActions } from '../Store/dashboard';
import { flexPlanKey, QuoFlexActions, QuoFlexSelectors } from '../Store/quoFlex';
import { parseAmount } from '../Store/tools/schema';
import type { ActionOf } from '../Store/tools/slice';
import { TopUpActions, type VoucherCredit } from '../Store/topUp';
import { refreshOffers } from './prepaidOffers';
import { showOutcome, watchChange } from './tools/changes';
import { getTopUpPaymentOptions, refreshCredit, storeCredit } from './tools/credit';
import { call, cancelOn, select, watchLatest } from './tools/effects';
import { payByCard } from './tools/payByCard';
import { createRequestSaga } from './tools/requestSaga';
import { retryUntilResponse } from './tools/retryUntilResponse';
import { runPayment } from './tools/runPayment';

function* showUnknownCredit(error: unknown) {
  yield put(TopUpActions.getBalanceError(toApiError(error)));
  // The dashboard shows an error, because the old credit would look as if a top-up had failed.
  if (yield* select(({ dashboard }) => dashboard.payment)) yield put(DashboardActions.getPaymentFailure('no response'));
}

function* getBalance() {
  try {
    yield* storeCredit(yield* retryUntilResponse(topUpService.getBalance, showUnknownCredit));
  } catch (error) {
    yield* showUnknownCredit(error);
  }
}

function* topUp({ topUpData }: ActionOf<typeof TopUpActions.topUpAttempt>) {
  const { topUpAmount, phoneNumberFAF, cardToken, directPaymentWithNewCard } = topUpData;
  const isDebtPaid = yield* select(QuoFlexSelectors.selectShowFlexJourneyDebtPaymentSuccess);
  const isPaid = yield* payByCard({
    ...(yield* getTopUpPaymentOptions(phoneNumberFAF, () => Number(topUpAmount))),
    content: topUpData,
    send: () => topUpService.topUpNumber(topUpData),
    requiresPaymentPage: !cardToken || Boolean(directPaymentWithNewCard),
    onSuccess: (result) => TopUpActions.topUpSuccess(result, isDebtPaid),
    onError: TopUpActions.topUpError,
    failureContent: 'topUpFailure',
    noFundsContent: 'topUpNoFunds',
  });
  if (isPaid) yield put(QuoFlexActions.setFlexProps('isPrepaidToFlexEnabled', true));
}

function* topUpScratchCard({ scratchCard, phoneNumber }: ActionOf<typeof TopUpActions.topUpScratchCardAttempt>) {
  const { state, error, response } = yield* runPayment({
    ...(yield* getTopUpPaymentOptions<VoucherCredit>(phoneNumber, (credit) => parseAmount(credit?.rechargedCredit))),
    content: scratchCard,
    send: () => topUpService.topUpScratchCard(scratchCard, phoneNumber),
  });
  const fault = error?.data?.transactionFault;
  if (state === 'done') yield* showOutcome(TopUpActions.topUpScratchCardSuccess(response));
  else {
    const isUnknown = state === 'unanswered' || !fault; // only a fault means that the code was refused
    const reason = isUnknown ? topUpTexts.codeUnknown : error;
    yield* showOutcome(TopUpActions.topUpScratchCardError(fault, isUnknown), reason);
  }
}

function* payFlexPlan() {
  const state = yield* select((state) => state);
  const planKey = flexPlanKey(getPhoneNumber(state.auth.user));
  const tokenId = getCardToken(state);
  yield* payByCard({
    paymentKey: planKey,
    content: tokenId,
    getChanges: () => [{ recordKey: planKey, fields: { gracePeriod: null } }],
    send: () => topUpService.manualPayment(state.quoFlex.quoFlexScheduleId, tokenId),
    requiresPaymentPage: tokenId === null,
    *refreshAndVerify() {
      const currentPlan = yield* call(quoFlexService.getQuoFlexStatusData);
      yield put(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: currentPlan }));
      yield* refreshOffers();
      return currentPlan?.id !== undefined && !currentPlan.gracePeriod;
    },
    refreshAfterMinutes: 2,
    onSuccess: TopUpActions.quoFlexManualPaymentSuccess,
    onError: TopUpActions.quoFlexManualPaymentError,
    failureContent: 'quoFlexManualPaymentFailure',
    noFundsContent: 'quoFlexManualPaymentNoFunds',
  });
}

export function watchTopUpActions() {
  const { checkPhoneNoValidity, convertEuroToRon } = topUpService;
  watchLatest(
    TopUpActions.getRecommendedTopUpValueAttempt,
    // A late response would change the amount of the next purchase, or of the current one while the user is paying.
    cancelOn(
      [TopUpActions.showTopUpModal.type, TopUpActions.topUpAttempt.type],
      createRequestSaga(
        topUpService.recommendedTopUpDefaultValue,
        TopUpActions.getRecommendedTopUpValueSuccess,
        TopUpActions.getRecommendedTopUpValueError,
      ),
    ),
  );
  watchLatest(
    TopUpActions.convertEuroToRonAttempt,
    createRequestSaga(
      ({ amount }) => retryUntilResponse(() => convertEuroToRon(amount)),
      TopUpActions.convertEuroToRonSuccess,
      TopUpActions.convertEuroToRonError,
    ),
  );
  watchLatest(TopUpActions.getBalanceAttempt, getBalance);
  watchLatest(TopUpActions.showTopUpModal, function* ({ status }) {
    if (status) yield* refreshCredit();
  });
  watchLatest(
    TopUpActions.checkPhoneNoValidityAttempt,
    createRequestSaga(
      ({ phoneNo }) => checkPhoneNoValidity(phoneNo),
      TopUpActions.checkPhoneNoValiditySuccess,
      TopUpActions.checkPhoneNoValidityError,
    ),
  );
  const closeSheet = TopUpActions.showTopUpModal(false);
  const getTopUpName = () => appStrings.TOP_UP_OPTION.topUpSim;
  watchChange(TopUpActions.topUpAttempt, topUp, getTopUpName, closeSheet);
  watchChange(TopUpActions.topUpScratchCardAttempt, topUpScratchCard, getTopUpName, closeSheet);
  watchChange(TopUpActions.quoFlexManualPaymentAttempt, payFlexPlan, () => flexTexts.name, closeSheet);
}
