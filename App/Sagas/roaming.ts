import type { Action } from 'redux';
import { delay, put, setContext } from 'redux-saga/effects';
import { appStrings } from '../Localisation/appStrings';
import { GATEWAY_FAULT_CODES } from '../Localisation/roamingTexts';
import { topUpTexts } from '../Localisation/topUpTexts';
import { applyRecentEnds, wasRecentlyEnded } from '../Services/activeOptions';
import type { ApiError } from '../Services/http/apiResponse';
import { reportUnexpectedError, toApiError } from '../Services/http/request';
import { roamingApi } from '../Services/roaming';
import { getSystemProperty } from '../Store/app';
import { CountriesActions } from '../Store/countries';
import {
  type ActiveOffer,
  type EligibleOffer,
  RoamingActions,
  type RoamingLine,
  type StatusChange,
} from '../Store/roamingState';
import type { ActionOf } from '../Store/tools/slice';
import { optionKey, TopUpActions } from '../Store/topUp';
import { sendChange, showOutcome, watchChange } from './tools/changes';
import { getOptionCreditChanges } from './tools/credit';
import { call, select, watchLatest } from './tools/effects';
import { endOption } from './tools/endOption';
import { createRetryingRequestSaga } from './tools/requestSaga';
import { retryUntilResponse } from './tools/retryUntilResponse';
import { runPayment } from './tools/runPayment';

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

function* changeRoamingStatus({ data }: ActionOf<typeof RoamingActions.changeRoamingStatusRequest>) {
  try {
    yield* sendChange(roamingApi.changeRoamingStatus, data);
  } catch (error) {
    const apiError = toApiError(error);
    yield* apiError.isOutcomeUnknown ? verifyStatusChange(data) : refuseStatusChange(data, apiError);
    return;
  }
  yield delay(yield* getCacheDelayMs(call(roamingApi.getConfig)));
  yield* showOutcome(RoamingActions.changeRoamingStatusSuccess(!data.isRoaming));
  yield put(RoamingActions.getRoamingStatusRequest(data));
}

function* refuseStatusChange(data: StatusChange, error: ApiError) {
  if (yield* showOutcome(RoamingActions.changeRoamingStatusFailure(), error)) return;
  // The status has been loading since the change began.
  const isLoading = yield* select(({ roamingState }) => roamingState.roamingStatusLoading);
  if (isLoading) yield put(RoamingActions.getRoamingStatusRequest(data));
}

/** Marks the status as unknown. This also closes the sheet, whose question depends on the status. */
function* resetStatus() {
  yield* showOutcome(RoamingActions.resetRoamingStatus());
  yield put(RoamingActions.getRoamingStatusFailure());
}

/** Finds out whether a change was made although there was no response. */
function* verifyStatusChange(data: StatusChange) {
  yield delay(yield* getCacheDelayMs(retryUntilResponse(roamingApi.getConfig, resetStatus)));
  try {
    const status = yield* retryUntilResponse(() => roamingApi.getRoamingStatus(data), resetStatus);
    const hasFailed = status.isRoaming === data.isRoaming;
    if (hasFailed && (yield* showOutcome(RoamingActions.changeRoamingStatusFailure(), {}))) return;
    if (!hasFailed) yield* showOutcome(RoamingActions.changeRoamingStatusSuccess(status.isRoaming));
    yield put(RoamingActions.getRoamingStatusSuccess(status));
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
    yield* showOutcome(RoamingActions.activateRoamingOfferFailure()); // no longer available
    return;
  }
  const includesOffer = (offers: ActiveOffer[]) =>
    offers.some((one) => String(one.offerId) === String(offer.offerId) && !wasRecentlyEnded(one, data.msisdn));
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
    onLateSuccess: () => showOutcome(RoamingActions.activateRoamingOfferSuccess()),
    refreshAfterMinutes: 2,
  });
  const lacksCredit = changes.some(({ from = Infinity, by }) => from + by < 0);
  const reason =
    GATEWAY_FAULT_CODES[error?.code ?? ''] ??
    (lacksCredit ? appStrings.TOP_UP_OPTION.insufficientFundsFirstText : undefined);
  const errorMessage = state === 'unanswered' ? topUpTexts.activationUnknown : reason;
  if (error?.data?.transactionFault) yield put(RoamingActions.getElligibleRequest(data));
  if (state === 'done') {
    yield* showOutcome(RoamingActions.activateRoamingOfferSuccess());
    yield* reloadStatusIfOff(data);
  } else {
    const outcome = RoamingActions.activateRoamingOfferFailure(errorMessage);
    yield* showOutcome(outcome, errorMessage ?? error);
  }
}

/** Call this after the purchase of an option, because it may also switch roaming on. */
function* reloadStatusIfOff(line: RoamingLine) {
  if ((yield* select(({ roamingState }) => roamingState.roamingStatus?.status)) !== false) return;
  yield delay(yield* getCacheDelayMs(call(roamingApi.getConfig)));
  yield put(RoamingActions.getRoamingStatusRequest(line));
}

/**
 * Ends an option, or only its renewal if a prepaid option renews. Throws if that fails. With `isReported`, an error also
 * reaches users who have selected another line.
 */
function* endOffer(line: RoamingLine, offer: ActiveOffer, isReported: boolean) {
  if (!isReported) yield setContext({ change: undefined });
  const isRenewalOnly = line.customerType !== 'postpaid' && offer.isRenewable === true;
  const { error } = yield* endOption(offer, isRenewalOnly, line.msisdn, {
    send: () => roamingApi.deactivateOffer(line, offer),
  });
  if (error) throw error;
}

function* deactivateOffer({ data }: ActionOf<typeof RoamingActions.deactivateOfferRequest>) {
  const { customerType, currentOffers } = data;
  const endedOfferIds: ActiveOffer['offerId'][] = [];
  let outcome: Action;
  let apiError: ApiError | undefined;
  try {
    for (const offer of currentOffers) {
      // If the user selects another line now, the remaining offers aren't ended. `endOffer` would only report an error of
      // the current request.
      const isLast = endedOfferIds.length === currentOffers.length - 1;
      yield* call(endOffer, data, offer, isLast);
      endedOfferIds.push(offer.offerId);
    }
    outcome =
      customerType === 'postpaid' && endedOfferIds.length > 0
        ? RoamingActions.deactivateOfferSuccess(endedOfferIds[0])
        : RoamingActions.deactivateOfferPrepaidSuccess();
  } catch (error) {
    apiError = toApiError(error);
    outcome = RoamingActions.deactivateOfferFailure([...endedOfferIds], apiError.isOutcomeUnknown);
    if (apiError.isOutcomeUnknown) endedOfferIds.push(currentOffers[endedOfferIds.length].offerId);
  }
  const { activeOffersList } = yield* select(({ roamingState }) => roamingState);
  if (activeOffersList)
    yield put(RoamingActions.getActiveOffersListSuccess(applyRecentEnds(activeOffersList, data.msisdn)));
  if (endedOfferIds.length > 0) yield put(RoamingActions.getElligibleRequest(data));
  yield* showOutcome(outcome, apiError);
  yield put(RoamingActions.getActiveOffersListRequest(data));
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
  watchChange(
    RoamingActions.changeRoamingStatusRequest,
    changeRoamingStatus,
    () => appStrings.serviceStatus.roamingService,
    RoamingActions.resetRoamingStatus(),
  );
  watchChange(
    RoamingActions.activateRoamingOfferRequest,
    activateRoamingOffer,
    ({ data }) => data.offer?.offerName,
    RoamingActions.resetActivationRoamingOffer(),
  );
  watchChange(
    RoamingActions.deactivateOfferRequest,
    deactivateOffer,
    ({ data }) => data.currentOffers.map(({ offerName }) => offerName).join(', '),
    RoamingActions.resetDeactivationOffer(),
  );
}
