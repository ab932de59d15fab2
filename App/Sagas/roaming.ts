import type { Action } from 'redux';
import { delay, put } from 'redux-saga/effects';
import { GATEWAY_FAULT_CODES } from '../Localisation/roamingTexts';
import { topUpTexts } from '../Localisation/topUpTexts';
import { failureOf } from '../Services/request';
import { roamingApi } from '../Services/roaming';
import { CountriesActions } from '../Store/countries';
import { type ActiveOffer, RoamingActions } from '../Store/roamingState';
import type { ActionOf } from '../Store/slice';
import { TopUpActions } from '../Store/topUp';
import { asks } from './tools/asks';
import { call, latest, select } from './tools/effects';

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
    const own = config.systemProperties.find(({ key }) => key === 'roaming_cache_delay');
    return own ? (Number.parseInt(String(own.value), 10) || 0) * 1000 : USUAL_DELAY;
  } catch (error) {
    failureOf(error);
    return USUAL_DELAY;
  }
}

/** Whoever closed the sheet meanwhile is asked about something else by now. */
const isAwaited = () => select(({ roamingState }) => roamingState.roamingLoading);

function* changeRoamingStatus({ data }: ActionOf<typeof RoamingActions.changeRoamingStatusRequest>) {
  try {
    yield* call(roamingApi.changeRoamingStatus, data);
  } catch (error) {
    failureOf(error);
    if (yield* isAwaited()) yield put(RoamingActions.changeRoamingStatusFailure());
    return;
  }
  yield delay(yield* cacheDelay());
  yield put(RoamingActions.changeRoamingStatusSuccess(!data.isRoaming));
  yield put(RoamingActions.getRoamingStatusRequest(data));
}

function* activateRoamingOffer({ data }: ActionOf<typeof RoamingActions.activateRoamingOfferRequest>) {
  const { offer } = data;
  if (!offer) {
    yield put(RoamingActions.activateRoamingOfferFailure()); // it can be bought no more
    return;
  }
  let outcome: Action = RoamingActions.activateRoamingOfferSuccess();
  let isRefused = false;
  let isPerhapsBought = true;
  try {
    yield* call(roamingApi.activateRoamingOffer, { ...data, offer });
  } catch (error) {
    const { code = '', data: answer, isOutcomeUnknown } = failureOf(error);
    isRefused = answer?.transactionFault !== undefined;
    isPerhapsBought = isOutcomeUnknown;
    outcome = RoamingActions.activateRoamingOfferFailure(
      isOutcomeUnknown ? topUpTexts.activationUnknown : GATEWAY_FAULT_CODES[code],
    );
  }
  if (yield* select(({ roamingState }) => roamingState.offerLoadingActivation)) yield put(outcome);
  if (isRefused || isPerhapsBought) yield put(RoamingActions.getElligibleRequest(data));
  if (!isPerhapsBought) return;
  // It may have ended the offers that hold at home only, and a prepaid customer has paid for it.
  yield put(RoamingActions.getActiveOffersListRequest(data));
  if (data.customerType === 'prepaid') yield put(TopUpActions.getBalanceAttempt());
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
