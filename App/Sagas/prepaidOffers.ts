import type { Action } from 'redux';
import { put } from 'redux-saga/effects';
import { phoneNumber } from '../Customer/appUser';
import { failureOf } from '../Services/request';
import { topUpService } from '../Services/topUp';
import { readAmount } from '../Store/check';
import type { OfferChange } from '../Store/prepaidOffers';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/slice';
import { missingCredit, TopUpActions as on, optionOf, TopUpSelectors } from '../Store/topUp';
import { creditChange, readCredit } from './credit';
import { asks } from './tools/asks';
import { call, every, latest, leading, select } from './tools/effects';
import { inSheet, payByCard } from './tools/payByCard';
import { pays } from './tools/payments';

/** What the customer has, after it has changed. */
function* loadOffers() {
  const user = yield* select(({ auth }) => auth.user);
  if (!user) return;
  yield put(on.getCurrentOffersAttempt(user));
  yield put(on.getAggregatedBenefitsAttempt(user));
}

/** What the customer has now. */
export function* readOffers() {
  const user = yield* select(({ auth }) => auth.user);
  if (!user) return;
  yield put(on.getCurrentOffersSuccess(yield* call(topUpService.getCurrentOffers, user)));
  yield put(on.getAggregatedBenefitsSuccess(yield* call(topUpService.getAggregatedBenefits, user)));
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

function* activateOffer({ data }: ActionOf<typeof on.activatePrepaidOfferRequest>) {
  const price = yield* select(({ topUp }) => readAmount(topUp.selectedOffer?.offerPrice));
  const change = yield* creditChange();
  const { state } = yield* pays({
    ...(yield* optionPurchase(data.offerId)),
    changes: () => change(-(price ?? 0)),
    send: () => topUpService.activateOffer(data),
  });
  if (state === 'done') {
    yield put(on.activatePrepaidOfferSuccess('activatePrepaidOfferSuccess'));
    return;
  }
  const isPoor = state === 'refused' && (yield* hasTooLittle());
  yield put(on.activatePrepaidOfferFailure('activatePrepaidOfferFailure', state === 'unanswered'));
  if (isPoor) yield put(on.setModalContent('activatePrepaidOfferInsufficientFunds'));
}

function* activateOfferByCard({ offerData }: ActionOf<typeof on.activateOfferByCardAttempt>) {
  yield* payByCard({
    ...(yield* optionPurchase(offerData.offerId)),
    send: () => topUpService.activateOfferByCard(offerData),
    isByPage: !offerData.tokenId || Boolean(offerData.directPaymentWithNewCard),
    paid: on.activateOfferByCardSuccess,
    failed: on.activateOfferByCardError,
    failure: 'activatePrepaidOfferFailure',
    noFunds: 'activatePrepaidOfferFailure',
  });
}

type Ending = ActionOf<typeof on.deactivatePrepaidOfferRequest | typeof on.stopRecurrencePrepaidOfferRequest>;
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

export function* watchPrepaidOffers() {
  const { getAggregatedBenefits, getCurrentOffers } = topUpService;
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
