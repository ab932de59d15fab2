import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import type { CallFailure } from '../Services/answer';
import { quoFlexService } from '../Services/quoFlex';
import { failureOf } from '../Services/request';
import { topUpService } from '../Services/topUp';
import { DashboardActions } from '../Store/dashboard';
import { hasPage, type PaymentResult } from '../Store/payment';
import { QuoFlexActions, QuoFlexSelectors } from '../Store/quoFlex';
import type { ActionOf } from '../Store/slice';
import { type OfferChange, TopUpActions, TopUpSelectors } from '../Store/topUp';
import { asks } from './tools/asks';
import { call, every, latest, leading, select } from './tools/effects';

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

/** What the customer has, after it has changed. */
function* loadOffers() {
  const user = yield* select(({ auth }) => auth.user);
  if (!user) return;
  yield put(TopUpActions.getCurrentOffersAttempt(user));
  yield put(TopUpActions.getAggregatedBenefitsAttempt(user));
}

const isForLackOfFunds = ({ code, data }: CallFailure) =>
  code === 'EC02406' || data?.transactionFault?.faultMessage === 'Insufficient funds';

interface CardPayment {
  isBySavedCard: boolean;
  pay: () => Promise<PaymentResult>;
  /** Or led to the pages on which it goes on. */
  paid: (result: PaymentResult) => Action;
  failed: (failure: CallFailure, isOutcomeUnknown: boolean) => Action;
  /** The sheet's bodies. */
  failure: string;
  noFunds: string;
}

function* payByCard({ isBySavedCard, pay, paid, failed, ...bodies }: CardPayment) {
  try {
    const result = yield* call(pay);
    // A new card is entered on a page: without one, nothing was paid.
    if (!isBySavedCard && !hasPage(result)) throw new Error('no page to enter the card on');
    yield put(paid(result));
  } catch (error) {
    const failure = failureOf(error);
    yield put(failed(failure, isBySavedCard && failure.isOutcomeUnknown));
    yield put(TopUpActions.setModalContent(isForLackOfFunds(failure) ? bodies.noFunds : bodies.failure));
  }
}

function* topUp({ topUpData }: ActionOf<typeof TopUpActions.topUpAttempt>) {
  const isDebtPaid = yield* select(QuoFlexSelectors.selectShowFlexJourneyDebtPaymentSuccess);
  yield* payByCard({
    isBySavedCard: Boolean(topUpData.cardToken && !topUpData.directPaymentWithNewCard),
    pay: () => topUpService.topUpNumber(topUpData),
    paid: (result) => TopUpActions.topUpSuccess(result, isDebtPaid),
    failed: TopUpActions.topUpError,
    failure: 'topUpFailure',
    noFunds: 'topUpNoFunds',
  });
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
    const { data, isOutcomeUnknown } = failureOf(error);
    yield put(TopUpActions.topUpScratchCardError(data?.transactionFault, isOutcomeUnknown));
  }
}

function* payFlexPlan() {
  const { quoFlex, payment } = yield* select((state) => state);
  const tokenId = (!payment.directPaymentWithNewCard && payment.selectedPaymentMethod?.tokenId) || undefined;
  yield* payByCard({
    isBySavedCard: tokenId !== undefined,
    pay: () => topUpService.manualPayment(quoFlex.quoFlexScheduleId, tokenId),
    paid: TopUpActions.quoFlexManualPaymentSuccess,
    failed: TopUpActions.quoFlexManualPaymentError,
    failure: 'quoFlexManualPaymentFailure',
    noFunds: 'quoFlexManualPaymentNoFunds',
  });
}

function* followFlexPayment({ payload }: ActionOf<typeof TopUpActions.quoFlexManualPaymentSuccess>) {
  if (hasPage(payload)) return; // not paid yet
  yield put(QuoFlexActions.getQuoFlexStatusDataAttempt());
  yield* loadOffers();
}

function* activateOffer({ data }: ActionOf<typeof TopUpActions.activatePrepaidOfferRequest>) {
  try {
    yield* call(topUpService.activateOffer, data);
    yield put(TopUpActions.activatePrepaidOfferSuccess('activatePrepaidOfferSuccess'));
  } catch (error) {
    const { isOutcomeUnknown } = failureOf(error);
    yield put(TopUpActions.activatePrepaidOfferFailure('activatePrepaidOfferFailure', isOutcomeUnknown));
  }
}

function* activateOfferByCard({ offerData }: ActionOf<typeof TopUpActions.activateOfferByCardAttempt>) {
  yield* payByCard({
    isBySavedCard: Boolean(offerData.tokenId && !offerData.directPaymentWithNewCard),
    pay: () => topUpService.activateOfferByCard(offerData),
    paid: TopUpActions.activateOfferByCardSuccess,
    failed: TopUpActions.activateOfferByCardError,
    failure: 'activatePrepaidOfferFailure',
    noFunds: 'activatePrepaidOfferFailure',
  });
}

/** Also after a failure: what came of it may be seen in the account alone. */
function* followActivation() {
  yield put(TopUpActions.getBalanceAttempt());
  yield* loadOffers();
}

/** What nobody has told may have been paid all the same: the account says it, or it would be paid again. */
function* readAccount() {
  const { auth, quoFlex } = yield* select((state) => state);
  if (!auth.user) return;
  yield* followActivation();
  if (quoFlex.quoFlexScheduleId) yield* readPlan();
}

/** The known one stays where it can't be read: it may still have to be paid. */
function* readPlan() {
  try {
    const payload = yield* call(quoFlexService.getQuoFlexStatusData);
    yield put(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload }));
  } catch (error) {
    failureOf(error); // the customer has been told already
  }
}

type Failure = ActionOf<
  | typeof TopUpActions.topUpError
  | typeof TopUpActions.topUpScratchCardError
  | typeof TopUpActions.quoFlexManualPaymentError
>;
function* followFailure({ isOutcomeUnknown }: Failure) {
  if (isOutcomeUnknown) yield* readAccount();
}

function* followOfferPayment({ payload }: ActionOf<typeof TopUpActions.activateOfferByCardSuccess>) {
  if (!hasPage(payload)) yield* followActivation();
}

type Ending = ActionOf<
  typeof TopUpActions.deactivatePrepaidOfferRequest | typeof TopUpActions.stopRecurrencePrepaidOfferRequest
>;
/** Ends an offer, or its renewal. Whoever has closed the question meanwhile may have opened the next: it hears nothing. */
const endOffer = (end: (data: OfferChange) => Promise<unknown>, ended: () => Action, failed: () => Action) =>
  function* ({ data }: Ending) {
    let result = ended;
    try {
      yield* call(end, data);
    } catch (error) {
      failureOf(error);
      result = failed;
    }
    if ((yield* select(TopUpSelectors.selectOfferLoadingActivation)) === data) yield put(result());
    yield* loadOffers();
  };

export function* watchTopUpActions() {
  const on = TopUpActions;
  const { checkPhoneNoValidity, convertEuroToRon, getAggregatedBenefits, getCurrentOffers } = topUpService;
  yield latest(on.getRecommendedTopUpValueAttempt, getRecommendedTopUpValue);
  yield latest(
    on.convertEuroToRonAttempt,
    asks(({ amount }) => convertEuroToRon(amount), on.convertEuroToRonSuccess, on.convertEuroToRonError),
  );
  yield latest(on.getBalanceAttempt, getBalance);
  yield latest(
    on.checkPhoneNoValidityAttempt,
    asks(({ phoneNo }) => checkPhoneNoValidity(phoneNo), on.checkPhoneNoValiditySuccess, on.checkPhoneNoValidityError),
  );
  // A second press makes no second payment.
  yield leading(on.topUpAttempt, topUp);
  yield latest(on.topUpSuccess, followTopUp);
  yield leading(on.topUpScratchCardAttempt, topUpScratchCard);
  yield leading(on.quoFlexManualPaymentAttempt, payFlexPlan);
  yield latest(on.quoFlexManualPaymentSuccess, followFlexPayment);
  yield leading(on.activatePrepaidOfferRequest, activateOffer);
  yield every([on.activatePrepaidOfferSuccess, on.activatePrepaidOfferFailure], followActivation);
  yield leading(on.activateOfferByCardAttempt, activateOfferByCard);
  yield latest(on.activateOfferByCardSuccess, followOfferPayment);
  yield latest(on.activateOfferByCardError, followActivation);
  yield every([on.topUpError, on.topUpScratchCardError, on.quoFlexManualPaymentError], followFailure);
  yield latest(on.cardPageLeft, readAccount);

  yield latest(
    on.getCurrentOffersAttempt,
    asks(({ user }) => getCurrentOffers(user), on.getCurrentOffersSuccess, on.getCurrentOffersError),
  );
  yield latest(
    on.getAggregatedBenefitsAttempt,
    asks(({ user }) => getAggregatedBenefits(user), on.getAggregatedBenefitsSuccess, on.getAggregatedBenefitsError),
  );
  yield latest(
    on.getAvailableOffersListRequest,
    asks(topUpService.getOffers, on.getAvailableOffersListSuccess, on.getAvailableOffersListFailure),
  );
  yield latest(
    on.getPrePaymentHistoryAttempt,
    asks(topUpService.getPrepaidHistory, on.getPrePaymentHistorySuccess, on.getPrePaymentHistoryError),
  );
  yield every(
    on.deactivatePrepaidOfferRequest,
    endOffer(topUpService.deactivateOffer, on.deactivatePrepaidOfferSuccess, on.deactivatePrepaidOfferFailure),
  );
  yield every(
    on.stopRecurrencePrepaidOfferRequest,
    endOffer(topUpService.stopRecurrence, on.stopRecurrencePrepaidOfferSuccess, on.stopRecurrencePrepaidOfferFailure),
  );
}
