import type { Action } from 'redux';
import { cancelled, put, take } from 'redux-saga/effects';
import { getPhoneNumber } from '../Customer/appUser';
import { offerInAdvanceTexts } from '../Localisation/offerInAdvanceTexts';
import { showAlert } from '../Navigation/alerts';
import type { ApiError } from '../Services/http/apiResponse';
import { toApiError } from '../Services/http/request';
import { offerInAdvanceService } from '../Services/offerInAdvance';
import { ELIGIBILITY_CODES, getEligibilityCode, OfferInAdvanceActions } from '../Store/offerInAdvance';
import { PaymentActions } from '../Store/payment';
import { getPaymentStatus } from '../Store/paymentLog';
import { QuoFlexActions } from '../Store/quoFlex';
import type { RootState } from '../Store/reducers';
import { parseAmount } from '../Store/tools/schema';
import type { ActionOf } from '../Store/tools/slice';
import { creditKey } from '../Store/topUp';
import { openTopUp } from '../Store/topUpSheet';
import { isFlexChoice } from './quoFlexOrder';
import { createChangeSaga, watchChange } from './tools/changes';
import { isOnScreen, rememberScreen } from './tools/currentScreen';
import { call, cancelOn, select, watchLatest } from './tools/effects';
import { createRetryingRequestSaga } from './tools/requestSaga';

type CheckEligibilityAction = ActionOf<typeof OfferInAdvanceActions.checkOfferEligibilityAttempt>;
type GetOrderAction = ActionOf<typeof OfferInAdvanceActions.getEiaOrderAttempt>;

const { owesAdvance, eligible } = ELIGIBILITY_CODES;
const { getEiaOrderAttempt, getEiaOrderSuccess, getEiaOrderError } = OfferInAdvanceActions;
const ALERT_SCREENS = ['OfferInAdvanceScreen', 'OfferInAdvanceDetailsScreen', 'QuoFlexProductScreen'] as const;

/** Removes the loading overlay that the Flex plan's page has shown since the user's tap. */
const stopFlexLoading = () => put(QuoFlexActions.setFlexProps('loading', false));

/**
 * Ends a check for Flex when the user chooses again. Removes the overlay if the check is cancelled for another reason,
 * such as one for "Credit în avans".
 */
const endOnFlexChoice = <A extends CheckEligibilityAction | GetOrderAction>(worker: (action: A) => Generator) =>
  function* (action: A): Generator {
    if (action.journey.type !== 'QuoFlex') return yield* worker(action);
    try {
      yield* cancelOn(isFlexChoice, worker)(action);
    } finally {
      if (yield cancelled()) yield stopFlexLoading();
    }
  };

/** Returns the status of the last top-up, which also pays back advanced credit. */
const selectLastTopUpStatus = ({ auth, paymentLog }: RootState) =>
  getPaymentStatus(paymentLog, creditKey(getPhoneNumber(auth.user)));

/** Opens the payment of the debt once the amount is known, unless the user has left or may have just paid it. */
function* openDebtPayment() {
  const { type }: Action = yield take([getEiaOrderSuccess.type, getEiaOrderError.type]);
  const { debt } = yield* select(({ offerInAdvance }) => offerInAdvance);
  if (type === getEiaOrderError.type || !parseAmount(debt)) return;
  // The check may have started before the screen opened.
  const isWanted = yield* select(isOnScreen('OfferInAdvanceScreen', 'OfferInAdvanceDetailsScreen'));
  if (isWanted && !(yield* select(selectLastTopUpStatus)))
    yield put(PaymentActions.rechargeCreditAttempt(debt, 'OfferInAdvance'));
}

function* checkOfferEligibility({ journey }: CheckEligibilityAction) {
  const isForFlex = journey.type === 'QuoFlex';
  const isStillOnScreen = rememberScreen();
  try {
    const response = yield* call(offerInAdvanceService.checkOfferEligibility);
    yield put(OfferInAdvanceActions.checkOfferEligibilitySuccess(response));
    const eligibility = getEligibilityCode(response);
    if (isForFlex && !isStillOnScreen()) yield stopFlexLoading();
    else if (eligibility === owesAdvance || eligible.includes(eligibility)) {
      yield put(getEiaOrderAttempt(journey));
      if (eligibility === owesAdvance && !isForFlex) yield* openDebtPayment();
    } else if (isForFlex) {
      yield stopFlexLoading();
      yield put(QuoFlexActions.addToCartFlexAttempt(journey.data));
    }
  } catch (error) {
    yield put(OfferInAdvanceActions.checkOfferEligibilityError(toApiError(error)));
    if (isForFlex) yield stopFlexLoading();
    showAlert('danger', 'alert_warning_message', ...ALERT_SCREENS);
  }
}

function* getEiaOrder({ journey }: GetOrderAction) {
  const isForFlex = journey.type === 'QuoFlex';
  const isStillOnScreen = rememberScreen();
  try {
    const response = yield* call(offerInAdvanceService.getEIAOrder);
    if (isForFlex && !isStillOnScreen()) yield stopFlexLoading();
    else if (isForFlex) yield* continueToFlex(journey.data, parseAmount(response.value.debt));
    else yield put(getEiaOrderSuccess(response));
  } catch (error) {
    yield put(getEiaOrderError(toApiError(error)));
    if (isForFlex) yield stopFlexLoading();
    else if ((yield* select(selectLastTopUpStatus)) === 'done') return; // an alert would cover the success message
    showAlert('warning', 'alert_warning_loading_data', ...ALERT_SCREENS);
  }
}

/** Users who owe credit top up first. After that, the debt is ignored, because the back end may report the old one. */
function* continueToFlex(plan: ActionOf<typeof QuoFlexActions.addToCartFlexAttempt>['data'], debt?: number) {
  const hasToppedUp = yield* select(({ quoFlex }) => quoFlex.isPrepaidToFlexEnabled);
  if (!debt || hasToppedUp) {
    yield put(QuoFlexActions.addToCartFlexAttempt(plan));
    return;
  }
  yield stopFlexLoading();
  openTopUp('prepaidToFlexHasDebt', { kind: 'debt', amount: debt.toFixed(2) });
}

const refreshEligibility = createRetryingRequestSaga(
  () => offerInAdvanceService.checkOfferEligibility(true),
  OfferInAdvanceActions.checkOfferEligibilitySuccess,
  OfferInAdvanceActions.checkOfferEligibilityError,
);

const { enableEiaAttempt, disableEiaAttempt } = OfferInAdvanceActions;

const createSwitchSaga = (
  request: () => Promise<unknown>,
  onSuccess: (payload: unknown) => Action,
  onError: (error: ApiError) => Action,
) => {
  const sendSwitch = createChangeSaga(request, onSuccess, onError, 'OfferInAdvanceDetailsScreen');
  return function* (action: Action) {
    const error = yield* sendSwitch(action);
    // The change may have been made. A newer one makes this check obsolete.
    if (error?.isOutcomeUnknown)
      yield* cancelOn([enableEiaAttempt.type, disableEiaAttempt.type], refreshEligibility)({});
  };
};

export function watchOfferInAdvanceActions() {
  const { enableEia, disableEia } = offerInAdvanceService;
  const { enableEiaSuccess, enableEiaError, disableEiaSuccess, disableEiaError } = OfferInAdvanceActions;
  watchLatest(OfferInAdvanceActions.checkOfferEligibilityAttempt, endOnFlexChoice(checkOfferEligibility));
  watchLatest(getEiaOrderAttempt, endOnFlexChoice(getEiaOrder));
  const getName = () => offerInAdvanceTexts.service;
  const enable = createSwitchSaga(enableEia, enableEiaSuccess, enableEiaError);
  const disable = createSwitchSaga(disableEia, disableEiaSuccess, disableEiaError);
  watchChange(enableEiaAttempt, enable, getName);
  watchChange(disableEiaAttempt, disable, getName);
}
