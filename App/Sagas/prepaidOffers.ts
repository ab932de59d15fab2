import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { phoneNumber } from '../Customer/appUser';
import { reportUnexpectedError, toApiError } from '../Services/request';
import { topUpService } from '../Services/topUp';
import type { OfferChange } from '../Store/prepaidOffers';
import type { RootState } from '../Store/reducers';
import { parseAmount } from '../Store/schema';
import type { ActionOf } from '../Store/slice';
import { missingCredit, optionKey, TopUpActions, TopUpSelectors } from '../Store/topUp';
import { prepareCreditChange, tryFetchCredit } from './credit';
import { call, select, watchEvery, watchLatest, watchLeading } from './tools/effects';
import { cancelOnTopUpClose, payByCard } from './tools/payByCard';
import { runPayment } from './tools/payments';
import { createRequestSaga } from './tools/requestSaga';

/** What the customer has, after it has changed. */
function* requestOffers() {
  const user = yield* select(({ auth }) => auth.user);
  if (!user) return;
  yield put(TopUpActions.getCurrentOffersAttempt(user));
  yield put(TopUpActions.getAggregatedBenefitsAttempt(user));
}

/** What the customer has now. */
export function* refreshOffers() {
  const user = yield* select(({ auth }) => auth.user);
  if (!user) return;
  yield put(TopUpActions.getCurrentOffersSuccess(yield* call(topUpService.getCurrentOffers, user)));
  yield put(TopUpActions.getAggregatedBenefitsSuccess(yield* call(topUpService.getAggregatedBenefits, user)));
}

/** From when to when the customer has this offer: other days than before show that it was bought once more. */
const offerPeriodsOf = ({ topUp }: RootState, offerId: OfferChange['offerId']) =>
  (topUp.currentOffers?.activeOffersList ?? [])
    .filter((offer) => String(offer.offerId) === String(offerId))
    .map(({ startDate, endDate }) => `${startDate} ${endDate}`)
    .join();

/** An option for the own number, by whatever way it is paid. */
function* getOptionPaymentOptions(offerId: OfferChange['offerId']) {
  const state = yield* select((all) => all);
  const previousPeriods = offerPeriodsOf(state, offerId);
  return {
    paymentKey: optionKey(offerId, phoneNumber(state.auth.user)),
    *refreshAndVerify() {
      yield* tryFetchCredit();
      yield* refreshOffers();
      const currentPeriods = offerPeriodsOf(yield* select((all) => all), offerId);
      return state.topUp.currentOffers !== null && currentPeriods !== previousPeriods;
    },
    refreshAfterMinutes: 2,
  };
}

/** A credit that nobody knew, or that isn't counted yet, may have been too small: then that is told. */
function* hasInsufficientCredit() {
  yield* tryFetchCredit();
  return missingCredit(yield* select(({ topUp }) => topUp)) > 0;
}

function* activateOffer({ data }: ActionOf<typeof TopUpActions.activatePrepaidOfferRequest>) {
  const price = yield* select(({ topUp }) => parseAmount(topUp.selectedOffer?.offerPrice));
  const toCreditChanges = yield* prepareCreditChange();
  const { state } = yield* runPayment({
    ...(yield* getOptionPaymentOptions(data.offerId)),
    getChanges: () => toCreditChanges(-(price ?? 0)),
    send: () => topUpService.activateOffer(data),
  });
  if (state === 'done') {
    yield put(TopUpActions.activatePrepaidOfferSuccess('activatePrepaidOfferSuccess'));
    return;
  }
  const lacksCredit = state === 'refused' && (yield* hasInsufficientCredit());
  yield put(TopUpActions.activatePrepaidOfferFailure('activatePrepaidOfferFailure', state === 'unanswered'));
  if (lacksCredit) yield put(TopUpActions.setModalContent('activatePrepaidOfferInsufficientFunds'));
}

function* activateOfferByCard({ offerData }: ActionOf<typeof TopUpActions.activateOfferByCardAttempt>) {
  yield* payByCard({
    ...(yield* getOptionPaymentOptions(offerData.offerId)),
    send: () => topUpService.activateOfferByCard(offerData),
    requiresPaymentPage: !offerData.tokenId || Boolean(offerData.directPaymentWithNewCard),
    onSuccess: TopUpActions.activateOfferByCardSuccess,
    onError: TopUpActions.activateOfferByCardError,
    failureContent: 'activatePrepaidOfferFailure',
    noFundsContent: 'activatePrepaidOfferFailure',
  });
}

type EndOfferAction = ActionOf<
  typeof TopUpActions.deactivatePrepaidOfferRequest | typeof TopUpActions.stopRecurrencePrepaidOfferRequest
>;
/** Ends an offer, or only its renewal. The sheet isn't notified if the user has closed it: it may show another offer by now. */
const createEndOfferSaga = (
  request: (data: OfferChange) => Promise<unknown>,
  onSuccess: () => Action,
  onError: (isOutcomeUnknown: boolean) => Action,
) =>
  function* ({ data }: EndOfferAction) {
    let result = onSuccess();
    try {
      yield* call(request, data);
    } catch (error) {
      reportUnexpectedError(error);
      result = onError(toApiError(error).isOutcomeUnknown);
    }
    if ((yield* select(TopUpSelectors.selectOfferLoadingActivation)) === data) yield put(result);
    yield* requestOffers();
  };

export function* watchPrepaidOffers() {
  const { getAggregatedBenefits, getCurrentOffers } = topUpService;
  yield watchLeading(TopUpActions.activatePrepaidOfferRequest, cancelOnTopUpClose(activateOffer));
  yield watchLeading(TopUpActions.activateOfferByCardAttempt, cancelOnTopUpClose(activateOfferByCard));

  yield watchLatest(
    TopUpActions.getCurrentOffersAttempt,
    createRequestSaga(
      ({ user }) => getCurrentOffers(user),
      TopUpActions.getCurrentOffersSuccess,
      TopUpActions.getCurrentOffersError,
    ),
  );
  yield watchLatest(
    TopUpActions.getAggregatedBenefitsAttempt,
    createRequestSaga(
      ({ user }) => getAggregatedBenefits(user),
      TopUpActions.getAggregatedBenefitsSuccess,
      TopUpActions.getAggregatedBenefitsError,
    ),
  );
  yield watchLatest(
    TopUpActions.getAvailableOffersListRequest,
    createRequestSaga(
      topUpService.getOffers,
      TopUpActions.getAvailableOffersListSuccess,
      TopUpActions.getAvailableOffersListFailure,
    ),
  );
  yield watchLatest(
    TopUpActions.getPrePaymentHistoryAttempt,
    createRequestSaga(
      topUpService.getPrepaidHistory,
      TopUpActions.getPrePaymentHistorySuccess,
      TopUpActions.getPrePaymentHistoryError,
    ),
  );
  yield watchEvery(
    TopUpActions.deactivatePrepaidOfferRequest,
    createEndOfferSaga(
      topUpService.deactivateOffer,
      TopUpActions.deactivatePrepaidOfferSuccess,
      TopUpActions.deactivatePrepaidOfferFailure,
    ),
  );
  yield watchEvery(
    TopUpActions.stopRecurrencePrepaidOfferRequest,
    createEndOfferSaga(
      topUpService.stopRecurrence,
      TopUpActions.stopRecurrencePrepaidOfferSuccess,
      TopUpActions.stopRecurrencePrepaidOfferFailure,
    ),
  );
}
