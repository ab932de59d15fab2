import type { Action } from 'redux';
import { delay, put } from 'redux-saga/effects';
import { appStrings } from '../Localisation/appStrings';
import { GATEWAY_FAULT_CODES } from '../Localisation/roamingTexts';
import { topUpTexts } from '../Localisation/topUpTexts';
import { reportUnexpectedError, toApiError } from '../Services/request';
import { roamingApi } from '../Services/roaming';
import { AlertActions } from '../Store/alert';
import { getSystemProperty } from '../Store/app';
import { CountriesActions } from '../Store/countries';
import { PaymentLogActions } from '../Store/payments';
import { type ActiveOffer, type EligibleOffer, RoamingActions, type StatusChange } from '../Store/roamingState';
import type { ActionOf } from '../Store/slice';
import { optionKey, TopUpActions } from '../Store/topUp';
import { optionChange } from './credit';
import { waitForScreen } from './tools/currentScreen';
import { call, select, watchLatest } from './tools/effects';
import { runPayment } from './tools/payments';
import { createRetryingRequestSaga } from './tools/requestSaga';
import { retryUntilResponse } from './tools/retryUntilResponse';

const { Offers: texts } = appStrings;

/** The gateway's code for "nothing stands against it". */
const HARMLESS = 'WC03802';

function* checkRoamingEligibility({ data }: ActionOf<typeof RoamingActions.checkEligibilityRequest>) {
  try {
    const ask = () => roamingApi.checkEligibility(data);
    yield* retryUntilResponse(ask, () => put(RoamingActions.checkEligibilityFailure()));
  } catch (error) {
    if (toApiError(error).code !== HARMLESS) {
      yield put(RoamingActions.checkEligibilityFailure());
      return;
    }
  }
  yield put(RoamingActions.checkEligibilitySuccess());
}

const USUAL_DELAY = 3000;

/** How long the gateway goes on telling the former status. */
function* cacheDelay(asked: Generator<unknown, Awaited<ReturnType<typeof roamingApi.getConfig>>>) {
  try {
    const config = yield* asked;
    if (!config) return 0;
    const seconds = getSystemProperty(config.systemProperties, 'roaming_cache_delay');
    return seconds === undefined ? USUAL_DELAY : (Number.parseInt(seconds, 10) || 0) * 1000;
  } catch (error) {
    reportUnexpectedError(error);
    return USUAL_DELAY;
  }
}

/** Whoever closed the sheet meanwhile is asked about something else by now. */
const isAwaited = () => select(({ roamingState }) => roamingState.roamingLoading);

function* changeRoamingStatus({ data }: ActionOf<typeof RoamingActions.changeRoamingStatusRequest>) {
  try {
    yield* call(roamingApi.changeRoamingStatus, data);
  } catch (error) {
    if (toApiError(error).isOutcomeUnknown) yield* findStatus(data);
    else if (yield* isAwaited()) yield put(RoamingActions.changeRoamingStatusFailure());
    return;
  }
  yield delay(yield* cacheDelay(call(roamingApi.getConfig)));
  yield put(RoamingActions.changeRoamingStatusSuccess(!data.isRoaming));
  yield put(RoamingActions.getRoamingStatusRequest(data));
}

/** The sheet closes as well: its question was about a status that nobody knows any more. */
function* forgetStatus() {
  yield put(RoamingActions.resetRoamingStatus());
  yield put(RoamingActions.getRoamingStatusFailure());
}

/** Finds out what has become of a change that the gateway gave no answer to. */
function* findStatus(data: StatusChange) {
  yield delay(yield* cacheDelay(retryUntilResponse(roamingApi.getConfig, forgetStatus)));
  try {
    const status = yield* retryUntilResponse(() => roamingApi.getRoamingStatus(data), forgetStatus);
    if (status.isRoaming === data.isRoaming && (yield* isAwaited())) {
      yield put(RoamingActions.changeRoamingStatusFailure());
    } else {
      yield put(RoamingActions.changeRoamingStatusSuccess(status.isRoaming));
      yield put(RoamingActions.getRoamingStatusSuccess(status));
    }
  } catch (error) {
    reportUnexpectedError(error);
    yield* forgetStatus();
  }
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
  const { state, fault } = yield* runPayment({
    paymentKey: optionKey(offer.offerId, data.msisdn),
    send: () => roamingApi.activateRoamingOffer({ ...data, offer }),
    changes: () => changes,
    *refreshAndVerify() {
      if (data.customerType === 'prepaid') yield put(TopUpActions.getBalanceAttempt());
      // It may have ended the offers that hold at home only.
      const active = yield* call(roamingApi.getActiveOffersList, data);
      yield put(RoamingActions.getActiveOffersListSuccess(active));
      yield put(RoamingActions.getElligibleSuccess(yield* call(roamingApi.getElligibleOffers, data)));
      return former !== undefined && !isIn(former) && isIn(active.activeOffersList);
    },
    *onLateSuccess() {
      const { offerActivationError, activationErrorMessage } = yield* select(({ roamingState }) => roamingState);
      const isDoubtShown = offerActivationError && activationErrorMessage === topUpTexts.activationUnknown;
      if (isDoubtShown) yield put(RoamingActions.activateRoamingOfferSuccess());
    },
    minutesToCount: 2,
  });
  const reason = state === 'unanswered' ? topUpTexts.activationUnknown : GATEWAY_FAULT_CODES[fault?.code ?? ''];
  if (fault?.data?.transactionFault) yield put(RoamingActions.getElligibleRequest(data));
  if (yield* select(({ roamingState }) => roamingState.offerLoadingActivation))
    yield put(
      state === 'done'
        ? RoamingActions.activateRoamingOfferSuccess()
        : RoamingActions.activateRoamingOfferFailure(reason),
    );
  else if (state !== 'done') yield* tellElsewhere(`${offer.offerName}: ${reason ?? texts.paymentOverlayErrorTitle}`);
}

/** Says on the next screen that an option wasn't bought: its customer has left the sheet, and would count on it. */
function* tellElsewhere(messageLabel: string) {
  const allowedRoutes = ['RoamingScreen', 'DashboardScreen', 'TopUpDashboardScreen', 'BillingScreen'] as const;
  yield* waitForScreen(...allowedRoutes);
  yield put(AlertActions.showAlertMessage({ type: 'danger', messageLabel, allowedRoutes: [...allowedRoutes] }));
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
    outcome = RoamingActions.deactivateOfferFailure([...ended]);
    if (toApiError(error).isOutcomeUnknown) ended.push(currentOffers[ended.length].offerId);
  }
  for (const offerId of ended) yield put(PaymentLogActions.endPurchase(optionKey(offerId, data.msisdn)));
  if (ended.length > 0) yield put(RoamingActions.getElligibleRequest(data));
  const isAnswered = yield* isAwaited();
  if (isAnswered) yield put(outcome);
  // A contract's offer has left the list by now; of the others the gateway knows best.
  const isKnown = isAnswered && outcome.type === RoamingActions.deactivateOfferSuccess.type;
  if (!isKnown) yield put(RoamingActions.getActiveOffersListRequest(data));
}

export function* watchRoamingActions() {
  yield watchLatest(
    RoamingActions.getActiveOffersListRequest,
    createRetryingRequestSaga(
      ({ data }) => roamingApi.getActiveOffersList(data),
      RoamingActions.getActiveOffersListSuccess,
      RoamingActions.getActiveOffersListFailure,
    ),
  );
  yield watchLatest(
    RoamingActions.getElligibleRequest,
    createRetryingRequestSaga(
      ({ data }) => roamingApi.getElligibleOffers(data),
      RoamingActions.getElligibleSuccess,
      RoamingActions.getElligibleFailure,
    ),
  );
  yield watchLatest(
    RoamingActions.getRoamingStatusRequest,
    createRetryingRequestSaga(
      ({ data }) => roamingApi.getRoamingStatus(data),
      RoamingActions.getRoamingStatusSuccess,
      RoamingActions.getRoamingStatusFailure,
    ),
  );
  yield watchLatest(
    CountriesActions.CSRequest,
    createRetryingRequestSaga(
      ({ payload }) => roamingApi.getCountries(payload),
      CountriesActions.CSSuccess,
      CountriesActions.CSError,
    ),
  );
  yield watchLatest(RoamingActions.checkEligibilityRequest, checkRoamingEligibility);
  yield watchLatest(RoamingActions.changeRoamingStatusRequest, changeRoamingStatus);
  yield watchLatest(RoamingActions.activateRoamingOfferRequest, activateRoamingOffer);
  yield watchLatest(RoamingActions.deactivateOfferRequest, deactivateOffer);
}
