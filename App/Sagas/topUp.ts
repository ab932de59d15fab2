import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { phoneNumber } from '../Customer/appUser';
import type { CallFailure } from '../Services/answer';
import { quoFlexService } from '../Services/quoFlex';
import { failureOf } from '../Services/request';
import { topUpService } from '../Services/topUp';
import { readAmount } from '../Store/check';
import { DashboardActions } from '../Store/dashboard';
import { PaymentActions, type PaymentResult } from '../Store/payment';
import { planOf, QuoFlexActions, QuoFlexSelectors } from '../Store/quoFlex';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/slice';
import {
  missingCredit,
  type OfferChange,
  optionOf,
  TopUpActions,
  type TopUpBody,
  TopUpSelectors,
  type VoucherCredit,
} from '../Store/topUp';
import { creditChange, creditPurchase, keepCredit, readCredit } from './credit';
import { asks } from './tools/asks';
import { call, every, latest, leading, select } from './tools/effects';
import { whileOpen } from './tools/here';
import { type Payable, pays } from './tools/payments';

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

interface CardPayment extends Omit<Payable<PaymentResult>, 'show'> {
  /** Or led to the pages on which it goes on. */
  paid: (result: PaymentResult) => Action;
  failed: (failure: unknown, isOutcomeUnknown: boolean) => Action;
  /** The sheet's bodies. */
  failure: TopUpBody;
  noFunds: TopUpBody;
}

function* payByCard({ paid, failed, failure, noFunds, ...purchase }: CardPayment) {
  const { state, fault, answer } = yield* pays({
    ...purchase,
    *show(result) {
      yield put(paid(result));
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

/** What the customer has now. */
function* readOffers() {
  const user = yield* select(({ auth }) => auth.user);
  if (!user) return;
  yield put(TopUpActions.getCurrentOffersSuccess(yield* call(topUpService.getCurrentOffers, user)));
  yield put(TopUpActions.getAggregatedBenefitsSuccess(yield* call(topUpService.getAggregatedBenefits, user)));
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

/** From when to when the customer has this offer: other days than before show that it was bought once more. */
const termsOf = ({ topUp }: RootState, offerId: OfferChange['offerId']) =>
  (topUp.currentOffers?.activeOffersList ?? [])
    .filter((offer) => String(offer.offerId) === String(offerId))
    .map(({ startDate, endDate }) => `${startDate} ${endDate}`)
    .join();

/** An option for the own number, by whatever way it is paid. */
function* optionPurchase(offerId: OfferChange['offerId']) {
  const state = yield* select((all) => all);
  const terms = termsOf(state, offerId);
  return {
    what: optionOf(offerId, phoneNumber(state.auth.user)),
    *readAnew() {
      yield* readCredit();
      yield* readOffers();
      const now = termsOf(yield* select((all) => all), offerId);
      return state.topUp.currentOffers !== null && now !== terms;
    },
    minutesToCount: 2,
  };
}

/** A credit that nobody knew, or that isn't counted yet, may have been too small: then that is told. */
function* hasTooLittle() {
  yield* readCredit();
  return missingCredit(yield* select(({ topUp }) => topUp)) > 0;
}

function* activateOffer({ data }: ActionOf<typeof TopUpActions.activatePrepaidOfferRequest>) {
  const price = yield* select(({ topUp }) => readAmount(topUp.selectedOffer?.offerPrice));
  const change = yield* creditChange();
  const { state } = yield* pays({
    ...(yield* optionPurchase(data.offerId)),
    changes: () => change(-(price ?? 0)),
    send: () => topUpService.activateOffer(data),
  });
  if (state === 'done') {
    yield put(TopUpActions.activatePrepaidOfferSuccess('activatePrepaidOfferSuccess'));
    return;
  }
  const isPoor = state === 'refused' && (yield* hasTooLittle());
  yield put(TopUpActions.activatePrepaidOfferFailure('activatePrepaidOfferFailure', state === 'unanswered'));
  if (isPoor) yield put(TopUpActions.setModalContent('activatePrepaidOfferInsufficientFunds'));
}

function* activateOfferByCard({ offerData }: ActionOf<typeof TopUpActions.activateOfferByCardAttempt>) {
  yield* payByCard({
    ...(yield* optionPurchase(offerData.offerId)),
    send: () => topUpService.activateOfferByCard(offerData),
    isByPage: !offerData.tokenId || Boolean(offerData.directPaymentWithNewCard),
    paid: TopUpActions.activateOfferByCardSuccess,
    failed: TopUpActions.activateOfferByCardError,
    failure: 'activatePrepaidOfferFailure',
    noFunds: 'activatePrepaidOfferFailure',
  });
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

const inSheet = <A>(worker: (action: A) => Generator) => whileOpen(TopUpActions.showTopUpModal, worker);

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
  yield leading(on.topUpAttempt, inSheet(topUp));
  yield leading(on.topUpScratchCardAttempt, inSheet(topUpScratchCard));
  yield leading(on.quoFlexManualPaymentAttempt, inSheet(payFlexPlan));
  yield leading(on.activatePrepaidOfferRequest, inSheet(activateOffer));
  yield leading(on.activateOfferByCardAttempt, inSheet(activateOfferByCard));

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
