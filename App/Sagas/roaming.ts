import type { Action } from 'redux';
import { delay, put } from 'redux-saga/effects';
import { GATEWAY_FAULT_CODES } from '../Localisation/roamingTexts';
import { topUpTexts } from '../Localisation/topUpTexts';
import { failureOf } from '../Services/request';
import { roamingApi } from '../Services/roaming';
import { settingOf } from '../Store/app';
import { CountriesActions } from '../Store/countries';
import { type ActiveOffer, type EligibleOffer, RoamingActions, type StatusChange } from '../Store/roamingState';
import type { ActionOf } from '../Store/slice';
import { optionOf, TopUpActions } from '../Store/topUp';
import { optionChange } from './credit';
import { asks } from './tools/asks';
import { call, latest, select } from './tools/effects';
import { pays } from './tools/payments';

/** The gateway's code for "nothing stands against it". */
const HARMLESS = 'WC03802';

function* checkRoamingEligibility({ data }: ActionOf<typeof RoamingActions.checkEligibilityRequest>) {
  try {
    yield* call(roamingApi.checkEligibility, data);
  } catch (error) {
    if (failureOf(error).code !== HARMLESS) {
      yield put(RoamingActions.checkEligibilityFailure());
      return;
    }
  }
  yield put(RoamingActions.checkEligibilitySuccess());
}

const USUAL_DELAY = 3000;

/** How long the gateway goes on telling the former status. */
function* cacheDelay() {
  try {
    const config = yield* call(roamingApi.getConfig);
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

/** Whether the gateway has carried out a change that it gave no answer to. */
function* isChanged(data: StatusChange) {
  try {
    return (yield* call(roamingApi.getRoamingStatus, data)).isRoaming !== data.isRoaming;
  } catch (error) {
    failureOf(error);
    return false;
  }
}

function* changeRoamingStatus({ data }: ActionOf<typeof RoamingActions.changeRoamingStatusRequest>) {
  let isKnown = true;
  try {
    yield* call(roamingApi.changeRoamingStatus, data);
  } catch (error) {
    isKnown = !failureOf(error).isOutcomeUnknown;
    if (isKnown) {
      if (yield* isAwaited()) yield put(RoamingActions.changeRoamingStatusFailure());
      return;
    }
  }
  yield delay(yield* cacheDelay());
  if (isKnown || (yield* isChanged(data))) {
    yield put(RoamingActions.changeRoamingStatusSuccess(!data.isRoaming));
    yield put(RoamingActions.getRoamingStatusRequest(data));
  } else if (yield* isAwaited()) yield put(RoamingActions.changeRoamingStatusFailure());
}

/** In euro; the gateway's own record has none. */
function* priceOf({ offerId }: EligibleOffer) {
  const tariffs = yield* select(({ countries }) => countries.countryData);
  return tariffs?.offersList?.find((option) => String(option.offerId) === String(offerId))?.offerPrice;
}

function* activateRoamingOffer({ data }: ActionOf<typeof RoamingActions.activateRoamingOfferRequest>) {
  const { offer } = data;
  if (!offer) {
    yield put(RoamingActions.activateRoamingOfferFailure()); // it can be bought no more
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
      yield put(RoamingActions.getActiveOffersListSuccess(active));
      yield put(RoamingActions.getElligibleSuccess(yield* call(roamingApi.getElligibleOffers, data)));
      return former !== undefined && !isIn(former) && isIn(active.activeOffersList);
    },
    minutesToCount: 2,
  });
  const reason = state === 'unanswered' ? topUpTexts.activationUnknown : GATEWAY_FAULT_CODES[fault?.code ?? ''];
  const { activateRoamingOfferSuccess, activateRoamingOfferFailure } = RoamingActions;
  if (yield* select(({ roamingState }) => roamingState.offerLoadingActivation))
    yield put(state === 'done' ? activateRoamingOfferSuccess() : activateRoamingOfferFailure(reason));
  if (fault?.data?.transactionFault) yield put(RoamingActions.getElligibleRequest(data));
}

function* deactivateOffer({ data }: ActionOf<typeof RoamingActions.deactivateOfferRequest>) {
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
        ? RoamingActions.deactivateOfferSuccess(ended[0])
        : RoamingActions.deactivateOfferPrepaidSuccess();
  } catch (error) {
    failureOf(error);
    outcome = RoamingActions.deactivateOfferFailure(ended);
  }
  const isAnswered = yield* isAwaited();
  if (isAnswered) yield put(outcome);
  // A contract's offer has left the list by now; of the others the gateway knows best.
  const isKnown = isAnswered && outcome.type === RoamingActions.deactivateOfferSuccess.type;
  if (!isKnown) yield put(RoamingActions.getActiveOffersListRequest(data));
}

export function* watchRoamingActions() {
  yield latest(
    RoamingActions.getActiveOffersListRequest,
    asks(
      ({ data }) => roamingApi.getActiveOffersList(data),
      RoamingActions.getActiveOffersListSuccess,
      RoamingActions.getActiveOffersListFailure,
    ),
  );
  yield latest(
    RoamingActions.getElligibleRequest,
    asks(
      ({ data }) => roamingApi.getElligibleOffers(data),
      RoamingActions.getElligibleSuccess,
      RoamingActions.getElligibleFailure,
    ),
  );
  yield latest(
    RoamingActions.getRoamingStatusRequest,
    asks(
      ({ data }) => roamingApi.getRoamingStatus(data),
      RoamingActions.getRoamingStatusSuccess,
      RoamingActions.getRoamingStatusFailure,
    ),
  );
  yield latest(
    CountriesActions.CSRequest,
    asks(({ payload }) => roamingApi.getCountries(payload), CountriesActions.CSSuccess, CountriesActions.CSError),
  );
  yield latest(RoamingActions.checkEligibilityRequest, checkRoamingEligibility);
  yield latest(RoamingActions.changeRoamingStatusRequest, changeRoamingStatus);
  yield latest(RoamingActions.activateRoamingOfferRequest, activateRoamingOffer);
  yield latest(RoamingActions.deactivateOfferRequest, deactivateOffer);
}
