import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { getPhoneNumber } from '../Customer/appUser';
import { topUpTexts } from '../Localisation/topUpTexts';
import { applyRecentEnds, wasRecentlyEnded } from '../Services/activeOptions';
import { wasRecentlyPaid } from '../Services/recentPayments';
import { topUpService } from '../Services/topUp';
import type { OfferChange, OwnOffer } from '../Store/prepaidOffers';
import type { RootState } from '../Store/reducers';
import { store } from '../Store/store';
import { parseAmount } from '../Store/tools/schema';
import type { ActionOf } from '../Store/tools/slice';
import { getMissingCredit, optionKey, TopUpActions } from '../Store/topUp';
import { showOutcome, watchChange } from './tools/changes';
import { prepareCreditChange, tryFetchCredit } from './tools/credit';
import { call, select, watchLatest } from './tools/effects';
import { endOption } from './tools/endOption';
import { payByCard } from './tools/payByCard';
import { createRetryingRequestSaga } from './tools/requestSaga';
import { runPayment } from './tools/runPayment';

/** Reloads the user's offers, and shows loading and error states. */
function* requestOffers() {
  const user = yield* select(({ auth }) => auth.user);
  if (!user) return;
  yield put(TopUpActions.getCurrentOffersAttempt(user));
  yield put(TopUpActions.getAggregatedBenefitsAttempt(user));
}

/** Updates the user's offers in the background. Throws if a request fails. */
export function* refreshOffers() {
  const user = yield* select(({ auth }) => auth.user);
  if (!user) return;
  yield put(TopUpActions.getCurrentOffersSuccess(yield* call(topUpService.getCurrentOffers, user)));
  yield put(TopUpActions.getAggregatedBenefitsSuccess(yield* call(topUpService.getAggregatedBenefits, user)));
}

/** Returns the periods in which the user has this offer. New ones show that it was bought again. */
const offerPeriodsOf = ({ topUp, auth }: RootState, offerId: OfferChange['offerId']) =>
  (topUp.currentOffers?.activeOffersList ?? [])
    .filter((offer) => String(offer.offerId) === String(offerId) && !wasRecentlyEnded(offer, getPhoneNumber(auth.user)))
    .map(({ startDate, endDate }) => `${startDate} ${endDate}`);

/** Returns what all purchases of an offer have in common, whether paid by card or from credit. */
function* getOptionPaymentOptions(offerId: OfferChange['offerId']) {
  const state = yield* select((state) => state);
  const previousPeriods = offerPeriodsOf(state, offerId);
  const paymentKey = optionKey(offerId, getPhoneNumber(state.auth.user));
  /** Whether the list contains all earlier purchases, so that a new period proves this one. */
  const isListComplete = state.topUp.currentOffers !== null && !wasRecentlyPaid(paymentKey);
  return {
    paymentKey,
    *refreshAndVerify() {
      yield* tryFetchCredit();
      yield* refreshOffers();
      const currentPeriods = offerPeriodsOf(yield* select((state) => state), offerId);
      // Fewer periods only show that the offer has ended.
      const hasNewPeriod =
        currentPeriods.length > previousPeriods.length ||
        currentPeriods.some((period) => !previousPeriods.includes(period));
      return isListComplete && hasNewPeriod;
    },
    refreshAfterMinutes: 2,
  };
}

/** How long the result of a declined purchase waits for the credit, in ms. */
const CREDIT_TIMEOUT_MS = 5000;

/** Checks the credit after a declined purchase. It may have been unknown, or the last top-up isn't counted yet. */
function* hasInsufficientCredit() {
  yield* tryFetchCredit(CREDIT_TIMEOUT_MS);
  return getMissingCredit(yield* select(({ topUp }) => topUp)) > 0;
}

function* activateOffer({ data }: ActionOf<typeof TopUpActions.activatePrepaidOfferRequest>) {
  const price = yield* select(({ topUp }) => parseAmount(topUp.selectedOffer?.offerPrice));
  const toCreditChanges = yield* prepareCreditChange();
  const { state, error } = yield* runPayment({
    ...(yield* getOptionPaymentOptions(data.offerId)),
    getChanges: () => toCreditChanges(-(price ?? 0)),
    send: () => topUpService.activateOffer(data),
  });
  if (state === 'done') {
    yield* showOutcome(TopUpActions.activatePrepaidOfferSuccess('activatePrepaidOfferSuccess'));
    return;
  }
  const lacksCredit = state === 'refused' && (yield* hasInsufficientCredit());
  const isUnknown = state === 'unanswered';
  const failure = TopUpActions.activatePrepaidOfferFailure('activatePrepaidOfferFailure', isUnknown);
  const isShown = yield* showOutcome(failure, isUnknown ? topUpTexts.activationUnknown : error);
  if (isShown && lacksCredit) yield put(TopUpActions.setModalContent('activatePrepaidOfferInsufficientFunds'));
}

function* activateOfferByCard({ offerData }: ActionOf<typeof TopUpActions.activateOfferByCardAttempt>) {
  yield* payByCard({
    ...(yield* getOptionPaymentOptions(offerData.offerId)),
    content: offerData,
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
/** Creates a worker that ends an offer or its renewal. */
const createEndOfferSaga = (
  isRenewalOnly: boolean,
  request: (data: OfferChange) => Promise<unknown>,
  onSuccess: () => Action,
  onError: (isOutcomeUnknown: boolean) => Action,
) =>
  function* ({ data }: EndOfferAction) {
    const number = yield* select(({ auth }) => getPhoneNumber(auth.user));
    const { state, error } = yield* endOption(data, isRenewalOnly, number, {
      send: () => request(data),
      *refreshAndVerify() {
        yield* refreshOffers();
        const { activeOffersList = [] } = yield* select(({ topUp }) => topUp.currentOffers ?? {});
        // All periods, because the app may have shown a previous one.
        const periods: OwnOffer[] = activeOffersList.filter(({ offerId }) => String(offerId) === String(data.offerId));
        const hasEnded = isRenewalOnly ? !periods.some(({ isRenewable }) => isRenewable) : periods.length === 0;
        // Soon after a purchase, the list may not contain the option yet.
        return hasEnded && !wasRecentlyPaid(optionKey(data.offerId, number));
      },
      refreshAfterMinutes: 2,
      onLateSuccess: () => showOutcome(onSuccess()),
    });
    // At once, because the user may close the sheet before the offers are reloaded.
    const offers = yield* select(({ topUp }) => topUp.currentOffers);
    if (offers) yield put(TopUpActions.getCurrentOffersSuccess(applyRecentEnds(offers, number)));
    yield* showOutcome(state === 'done' ? onSuccess() : onError(state === 'unanswered'), error);
    if (state !== 'done') yield* requestOffers();
  };
const getOfferName = ({ data }: EndOfferAction) => data.offerName;

export function watchPrepaidOffers() {
  const { getAggregatedBenefits, getCurrentOffers } = topUpService;
  const closeSheet = TopUpActions.showTopUpModal(false);
  const getSelectedName = () => store.getState().topUp.selectedOffer?.offerName;
  watchChange(TopUpActions.activatePrepaidOfferRequest, activateOffer, getSelectedName, closeSheet);
  watchChange(TopUpActions.activateOfferByCardAttempt, activateOfferByCard, getSelectedName, closeSheet);

  watchLatest(
    TopUpActions.getCurrentOffersAttempt,
    createRetryingRequestSaga(
      ({ user }) => getCurrentOffers(user),
      TopUpActions.getCurrentOffersSuccess,
      TopUpActions.getCurrentOffersError,
    ),
  );
  watchLatest(
    TopUpActions.getAggregatedBenefitsAttempt,
    createRetryingRequestSaga(
      ({ user }) => getAggregatedBenefits(user),
      TopUpActions.getAggregatedBenefitsSuccess,
      TopUpActions.getAggregatedBenefitsError,
    ),
  );
  watchLatest(
    TopUpActions.getAvailableOffersListRequest,
    createRetryingRequestSaga(
      topUpService.getOffers,
      TopUpActions.getAvailableOffersListSuccess,
      TopUpActions.getAvailableOffersListFailure,
    ),
  );
  watchLatest(
    TopUpActions.getPrePaymentHistoryAttempt,
    createRetryingRequestSaga(
      topUpService.getPrepaidHistory,
      TopUpActions.getPrePaymentHistorySuccess,
      TopUpActions.getPrePaymentHistoryError,
    ),
  );
  watchChange(
    TopUpActions.deactivatePrepaidOfferRequest,
    createEndOfferSaga(
      false,
      topUpService.deactivateOffer,
      TopUpActions.deactivatePrepaidOfferSuccess,
      TopUpActions.deactivatePrepaidOfferFailure,
    ),
    getOfferName,
    TopUpActions.resetActivationOffer(),
  );
  watchChange(
    TopUpActions.stopRecurrencePrepaidOfferRequest,
    createEndOfferSaga(
      true,
      topUpService.stopRecurrence,
      TopUpActions.stopRecurrencePrepaidOfferSuccess,
      TopUpActions.stopRecurrencePrepaidOfferFailure,
    ),
    getOfferName,
    TopUpActions.resetActivationOffer(),
  );
}
