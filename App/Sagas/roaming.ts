import type { Action } from 'redux';
import { delay, put } from 'redux-saga/effects';
import { appStrings } from '../Localisation/appStrings';
import { GATEWAY_FAULT_CODES } from '../Localisation/roamingTexts';
import { topUpTexts } from '../Localisation/topUpTexts';
import { showAlertText } from '../Navigation/alerts';
import { reportUnexpectedError, toApiError } from '../Services/http/request';
import { roamingApi } from '../Services/roaming';
import { getSystemProperty } from '../Store/app';
import { CountriesActions } from '../Store/countries';
import { PaymentLogActions } from '../Store/payments';
import { type ActiveOffer, type EligibleOffer, RoamingActions, type StatusChange } from '../Store/roamingState';
import type { ActionOf } from '../Store/tools/slice';
import { optionKey, TopUpActions } from '../Store/topUp';
import { getOptionCreditChanges } from './tools/credit';
import { waitForScreen } from './tools/currentScreen';
import { call, select, watchLatest } from './tools/effects';
import { runPayment } from './tools/payments';
import { createRetryingRequestSaga } from './tools/requestSaga';
import { retryUntilResponse } from './tools/retryUntilResponse';

const { Offers: texts } = appStrings;

/** Error code that means that the number can use roaming. */
const ELIGIBLE_CODE = 'WC03802';

function* checkRoamingEligibility({ data }: ActionOf<typeof RoamingActions.checkEligibilityRequest>) {
  try {
    const request = () => roamingApi.checkEligibility(data);
    yield* retryUntilResponse(request, () => put(RoamingActions.checkEligibilityFailure()));
  } catch (error) {
    if (toApiError(error).code !== ELIGIBLE_CODE) {
      yield put(RoamingActions.checkEligibilityFailure());
      return;
    }
  }
  yield put(RoamingActions.checkEligibilitySuccess());
}

const DEFAULT_CACHE_DELAY_MS = 3000;

/** Returns how long the gateway reports the old status after a change. */
function* getCacheDelayMs(configRequest: Generator<unknown, Awaited<ReturnType<typeof roamingApi.getConfig>>>) {
  try {
    const config = yield* configRequest;
    if (!config) return 0;
    const seconds = getSystemProperty(config.systemProperties, 'roaming_cache_delay');
    return seconds === undefined ? DEFAULT_CACHE_DELAY_MS : (Number.parseInt(seconds, 10) || 0) * 1000;
  } catch (error) {
    reportUnexpectedError(error);
    return DEFAULT_CACHE_DELAY_MS;
  }
}

/** Returns whether the sheet still waits for the result. It may have been closed, and opened for another change. */
const isSheetLoading = () => select(({ roamingState }) => roamingState.roamingLoading);

function* changeRoamingStatus({ data }: ActionOf<typeof RoamingActions.changeRoamingStatusRequest>) {
  try {
    yield* call(roamingApi.changeRoamingStatus, data);
  } catch (error) {
    if (toApiError(error).isOutcomeUnknown) yield* verifyStatusChange(data);
    else if (yield* isSheetLoading()) yield put(RoamingActions.changeRoamingStatusFailure());
    return;
  }
  yield delay(yield* getCacheDelayMs(call(roamingApi.getConfig)));
  yield put(RoamingActions.changeRoamingStatusSuccess(!data.isRoaming));
  yield put(RoamingActions.getRoamingStatusRequest(data));
}

/** Marks the status as unknown. This also closes the sheet, whose question depends on the status. */
function* resetStatus() {
  yield put(RoamingActions.resetRoamingStatus());
  yield put(RoamingActions.getRoamingStatusFailure());
}

/** Finds out whether a change was made although there was no response. */
function* verifyStatusChange(data: StatusChange) {
  yield delay(yield* getCacheDelayMs(retryUntilResponse(roamingApi.getConfig, resetStatus)));
  try {
    const status = yield* retryUntilResponse(() => roamingApi.getRoamingStatus(data), resetStatus);
    if (status.isRoaming === data.isRoaming && (yield* isSheetLoading())) {
      yield put(RoamingActions.changeRoamingStatusFailure());
    } else {
      yield put(RoamingActions.changeRoamingStatusSuccess(status.isRoaming));
      yield put(RoamingActions.getRoamingStatusSuccess(status));
    }
  } catch (error) {
    reportUnexpectedError(error);
    yield* resetStatus();
  }
}

/** Returns the price in euro from the price list, because the offer itself has none. */
function* priceOf({ offerId }: EligibleOffer) {
  const tariffs = yield* select(({ countries }) => countries.countryData);
  return tariffs?.offersList?.find((option) => String(option.offerId) === String(offerId))?.offerPrice;
}

function* activateRoamingOffer({ data }: ActionOf<typeof RoamingActions.activateRoamingOfferRequest>) {
  const { offer } = data;
  if (!offer) {
    yield put(RoamingActions.activateRoamingOfferFailure()); // no longer available
    return;
  }
  const includesOffer = (offers: ActiveOffer[]) =>
    offers.some(({ offerId }) => String(offerId) === String(offer.offerId));
  const previousOffers = yield* select(({ roamingState }) => roamingState.activeOffersList?.activeOffersList);
  const changes = yield* getOptionCreditChanges(data.customerType, yield* priceOf(offer));
  const { state, error } = yield* runPayment({
    paymentKey: optionKey(offer.offerId, data.msisdn),
    send: () => roamingApi.activateRoamingOffer({ ...data, offer }),
    getChanges: () => changes,
    *refreshAndVerify() {
      if (data.customerType === 'prepaid') yield put(TopUpActions.getBalanceAttempt());
      // The new option may replace others that are only valid at home.
      const active = yield* call(roamingApi.getActiveOffersList, data);
      yield put(RoamingActions.getActiveOffersListSuccess(active));
      yield put(RoamingActions.getElligibleSuccess(yield* call(roamingApi.getElligibleOffers, data)));
      return previousOffers !== undefined && !includesOffer(previousOffers) && includesOffer(active.activeOffersList);
    },
    *onLateSuccess() {
      const { offerActivationError, activationErrorMessage } = yield* select(({ roamingState }) => roamingState);
      const isUnknownOutcomeShown = offerActivationError && activationErrorMessage === topUpTexts.activationUnknown;
      if (isUnknownOutcomeShown) yield put(RoamingActions.activateRoamingOfferSuccess());
    },
    refreshAfterMinutes: 2,
  });
  const errorMessage = state === 'unanswered' ? topUpTexts.activationUnknown : GATEWAY_FAULT_CODES[error?.code ?? ''];
  if (error?.data?.transactionFault) yield put(RoamingActions.getElligibleRequest(data));
  if (yield* select(({ roamingState }) => roamingState.offerLoadingActivation))
    yield put(
      state === 'done'
        ? RoamingActions.activateRoamingOfferSuccess()
        : RoamingActions.activateRoamingOfferFailure(errorMessage),
    );
  else if (state !== 'done')
    yield* showErrorOnNextScreen(`${offer.offerName}: ${errorMessage ?? texts.paymentOverlayErrorTitle}`);
}

/** Shows that an option wasn't bought to users who have left the sheet, because they would rely on it. */
function* showErrorOnNextScreen(message: string) {
  const screens = ['RoamingScreen', 'DashboardScreen', 'TopUpDashboardScreen', 'BillingScreen'] as const;
  yield* waitForScreen(...screens);
  showAlertText('danger', message, ...screens);
}

function* deactivateOffer({ data }: ActionOf<typeof RoamingActions.deactivateOfferRequest>) {
  const { customerType, currentOffers } = data;
  const endedOfferIds: ActiveOffer['offerId'][] = [];
  let outcome: Action;
  try {
    for (const offer of currentOffers) {
      yield* call(roamingApi.deactivateOffer, data, offer);
      endedOfferIds.push(offer.offerId);
    }
    outcome =
      customerType === 'postpaid' && endedOfferIds.length > 0
        ? RoamingActions.deactivateOfferSuccess(endedOfferIds[0])
        : RoamingActions.deactivateOfferPrepaidSuccess();
  } catch (error) {
    outcome = RoamingActions.deactivateOfferFailure([...endedOfferIds]);
    if (toApiError(error).isOutcomeUnknown) endedOfferIds.push(currentOffers[endedOfferIds.length].offerId);
  }
  for (const offerId of endedOfferIds) yield put(PaymentLogActions.endPurchase(optionKey(offerId, data.msisdn)));
  if (endedOfferIds.length > 0) yield put(RoamingActions.getElligibleRequest(data));
  const isSheetWaiting = yield* isSheetLoading();
  if (isSheetWaiting) yield put(outcome);
  // `deactivateOfferSuccess` removes the offer from the list. In all other cases, reload the list.
  const isListUpToDate = isSheetWaiting && outcome.type === RoamingActions.deactivateOfferSuccess.type;
  if (!isListUpToDate) yield put(RoamingActions.getActiveOffersListRequest(data));
}

export function watchRoamingActions() {
  watchLatest(
    RoamingActions.getActiveOffersListRequest,
    createRetryingRequestSaga(
      ({ data }) => roamingApi.getActiveOffersList(data),
      RoamingActions.getActiveOffersListSuccess,
      RoamingActions.getActiveOffersListFailure,
    ),
  );
  watchLatest(
    RoamingActions.getElligibleRequest,
    createRetryingRequestSaga(
      ({ data }) => roamingApi.getElligibleOffers(data),
      RoamingActions.getElligibleSuccess,
      RoamingActions.getElligibleFailure,
    ),
  );
  watchLatest(
    RoamingActions.getRoamingStatusRequest,
    createRetryingRequestSaga(
      ({ data }) => roamingApi.getRoamingStatus(data),
      RoamingActions.getRoamingStatusSuccess,
      RoamingActions.getRoamingStatusFailure,
    ),
  );
  watchLatest(
    CountriesActions.CSRequest,
    createRetryingRequestSaga(
      ({ payload }) => roamingApi.getCountries(payload),
      CountriesActions.CSSuccess,
      CountriesActions.CSError,
    ),
  );
  watchLatest(RoamingActions.checkEligibilityRequest, checkRoamingEligibility);
  watchLatest(RoamingActions.changeRoamingStatusRequest, changeRoamingStatus);
  watchLatest(RoamingActions.activateRoamingOfferRequest, activateRoamingOffer);
  watchLatest(RoamingActions.deactivateOfferRequest, deactivateOffer);
}
