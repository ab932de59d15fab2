import type { Action } from 'redux';
import { delay, put } from 'redux-saga/effects';
import { appStrings } from '../Localisation/appStrings';
import { GATEWAY_FAULT_CODES } from '../Localisation/roamingTexts';
import { topUpTexts } from '../Localisation/topUpTexts';
import { failureOf } from '../Services/request';
import { roamingApi } from '../Services/roaming';
import { AlertActions } from '../Store/alert';
import { settingOf } from '../Store/app';
import { CountriesActions } from '../Store/countries';
import { PaymentsActions } from '../Store/payments';
import { type ActiveOffer, type EligibleOffer, RoamingActions as on, type StatusChange } from '../Store/roamingState';
import type { ActionOf } from '../Store/slice';
import { optionOf, TopUpActions } from '../Store/topUp';
import { optionChange } from './credit';
import { reads } from './tools/asks';
import { call, latest, select } from './tools/effects';
import { untilOn } from './tools/here';
import { pays } from './tools/payments';
import { untilAnswered } from './tools/untilAnswered';

const { Offers: texts } = appStrings;

/** The gateway's code for "nothing stands against it". */
const HARMLESS = 'WC03802';

function* checkRoamingEligibility({ data }: ActionOf<typeof on.checkEligibilityRequest>) {
  try {
    const ask = () => roamingApi.checkEligibility(data);
    yield* untilAnswered(ask, () => put(on.checkEligibilityFailure()));
  } catch (error) {
    if (failureOf(error).code !== HARMLESS) {
      yield put(on.checkEligibilityFailure());
      return;
    }
  }
  yield put(on.checkEligibilitySuccess());
}

const USUAL_DELAY = 3000;

/** How long the gateway goes on telling the former status. */
function* cacheDelay(asked: Generator<unknown, Awaited<ReturnType<typeof roamingApi.getConfig>>>) {
  try {
    const config = yield* asked;
    if (!config) return 0;
    const seconds = settingOf(config.systemProperties, 'roaming_cache_delay');
    return seconds === undefined ? USUAL_DELAY : (Number.parseInt(seconds, 10) || 0) * 1000;
  } catch (error) {
    failureOf(error);
    return USUAL_DELAY;
  }
}

/** Whoever closed the sheet meanwhile is asked about something else by now. */
const isAwaited = () => select(({ roamingState }) => roamingState.roamingLoading);

function* changeRoamingStatus({ data }: ActionOf<typeof on.changeRoamingStatusRequest>) {
  try {
    yield* call(roamingApi.changeRoamingStatus, data);
  } catch (error) {
    if (failureOf(error).isOutcomeUnknown) yield* findStatus(data);
    else if (yield* isAwaited()) yield put(on.changeRoamingStatusFailure());
    return;
  }
  yield delay(yield* cacheDelay(call(roamingApi.getConfig)));
  yield put(on.changeRoamingStatusSuccess(!data.isRoaming));
  yield put(on.getRoamingStatusRequest(data));
}

/** The sheet closes as well: its question was about a status that nobody knows any more. */
function* forgetStatus() {
  yield put(on.resetRoamingStatus());
  yield put(on.getRoamingStatusFailure());
}

/** Finds out what has become of a change that the gateway gave no answer to. */
function* findStatus(data: StatusChange) {
  yield delay(yield* cacheDelay(untilAnswered(roamingApi.getConfig, forgetStatus)));
  try {
    const status = yield* untilAnswered(() => roamingApi.getRoamingStatus(data), forgetStatus);
    if (status.isRoaming === data.isRoaming && (yield* isAwaited())) {
      yield put(on.changeRoamingStatusFailure());
    } else {
      yield put(on.changeRoamingStatusSuccess(status.isRoaming));
      yield put(on.getRoamingStatusSuccess(status));
    }
  } catch (error) {
    failureOf(error);
    yield* forgetStatus();
  }
}

/** In euro; the gateway's own record has none. */
function* priceOf({ offerId }: EligibleOffer) {
  const tariffs = yield* select(({ countries }) => countries.countryData);
  return tariffs?.offersList?.find((option) => String(option.offerId) === String(offerId))?.offerPrice;
}

function* activateRoamingOffer({ data }: ActionOf<typeof on.activateRoamingOfferRequest>) {
  const { offer } = data;
  if (!offer) {
    yield put(on.activateRoamingOfferFailure()); // it can be bought no more
    return;
  }
  const isIn = (offers: ActiveOffer[]) => offers.some(({ offerId }) => String(offerId) === String(offer.offerId));
  const former = yield* select(({ roamingState }) => roamingState.activeOffersList?.activeOffersList);
  const changes = yield* optionChange(data.customerType, yield* priceOf(offer));
  const { state, fault } = yield* pays({
    what: optionOf(offer.offerId, data.msisdn),
    send: () => roamingApi.activateRoamingOffer({ ...data, offer }),
    changes: () => changes,
    *readAnew() {
      if (data.customerType === 'prepaid') yield put(TopUpActions.getBalanceAttempt());
      // It may have ended the offers that hold at home only.
      const active = yield* call(roamingApi.getActiveOffersList, data);
      yield put(on.getActiveOffersListSuccess(active));
      yield put(on.getElligibleSuccess(yield* call(roamingApi.getElligibleOffers, data)));
      return former !== undefined && !isIn(former) && isIn(active.activeOffersList);
    },
    *tellLate() {
      const { offerActivationError, activationErrorMessage } = yield* select(({ roamingState }) => roamingState);
      const isDoubtShown = offerActivationError && activationErrorMessage === topUpTexts.activationUnknown;
      if (isDoubtShown) yield put(on.activateRoamingOfferSuccess());
    },
    minutesToCount: 2,
  });
  const reason = state === 'unanswered' ? topUpTexts.activationUnknown : GATEWAY_FAULT_CODES[fault?.code ?? ''];
  if (fault?.data?.transactionFault) yield put(on.getElligibleRequest(data));
  if (yield* select(({ roamingState }) => roamingState.offerLoadingActivation))
    yield put(state === 'done' ? on.activateRoamingOfferSuccess() : on.activateRoamingOfferFailure(reason));
  else if (state !== 'done') yield* tellElsewhere(`${offer.offerName}: ${reason ?? texts.paymentOverlayErrorTitle}`);
}

/** Says on the next screen that an option wasn't bought: its customer has left the sheet, and would count on it. */
function* tellElsewhere(messageLabel: string) {
  const allowedRoutes = ['RoamingScreen', 'DashboardScreen', 'TopUpDashboardScreen', 'BillingScreen'] as const;
  yield* untilOn(...allowedRoutes);
  yield put(AlertActions.showAlertMessage({ type: 'danger', messageLabel, allowedRoutes: [...allowedRoutes] }));
}

function* deactivateOffer({ data }: ActionOf<typeof on.deactivateOfferRequest>) {
  const { customerType, currentOffers } = data;
  const ended: ActiveOffer['offerId'][] = [];
  let outcome: Action;
  try {
    for (const offer of currentOffers) {
      yield* call(roamingApi.deactivateOffer, data, offer);
      ended.push(offer.offerId);
    }
    outcome =
      customerType === 'postpaid' && ended.length > 0
        ? on.deactivateOfferSuccess(ended[0])
        : on.deactivateOfferPrepaidSuccess();
  } catch (error) {
    outcome = on.deactivateOfferFailure([...ended]);
    if (failureOf(error).isOutcomeUnknown) ended.push(currentOffers[ended.length].offerId);
  }
  for (const offerId of ended) yield put(PaymentsActions.endPurchase(optionOf(offerId, data.msisdn)));
  if (ended.length > 0) yield put(on.getElligibleRequest(data));
  const isAnswered = yield* isAwaited();
  if (isAnswered) yield put(outcome);
  // A contract's offer has left the list by now; of the others the gateway knows best.
  const isKnown = isAnswered && outcome.type === on.deactivateOfferSuccess.type;
  if (!isKnown) yield put(on.getActiveOffersListRequest(data));
}

export function* watchRoamingActions() {
  yield latest(
    on.getActiveOffersListRequest,
    reads(
      ({ data }) => roamingApi.getActiveOffersList(data),
      on.getActiveOffersListSuccess,
      on.getActiveOffersListFailure,
    ),
  );
  yield latest(
    on.getElligibleRequest,
    reads(({ data }) => roamingApi.getElligibleOffers(data), on.getElligibleSuccess, on.getElligibleFailure),
  );
  yield latest(
    on.getRoamingStatusRequest,
    reads(({ data }) => roamingApi.getRoamingStatus(data), on.getRoamingStatusSuccess, on.getRoamingStatusFailure),
  );
  yield latest(
    CountriesActions.CSRequest,
    reads(({ payload }) => roamingApi.getCountries(payload), CountriesActions.CSSuccess, CountriesActions.CSError),
  );
  yield latest(on.checkEligibilityRequest, checkRoamingEligibility);
  yield latest(on.changeRoamingStatusRequest, changeRoamingStatus);
  yield latest(on.activateRoamingOfferRequest, activateRoamingOffer);
  yield latest(on.deactivateOfferRequest, deactivateOffer);
}
