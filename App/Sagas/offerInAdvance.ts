import type { Action } from 'redux';
import { put, take } from 'redux-saga/effects';
import { phoneNumber } from '../Customer/appUser';
import type { ApiError } from '../Services/apiResponse';
import { offerInAdvanceService } from '../Services/offerInAdvance';
import { toApiError } from '../Services/request';
import { ELIGIBILITY_CODES, getEligibilityCode, OfferInAdvanceActions } from '../Store/offerInAdvance';
import { PaymentActions } from '../Store/payment';
import { getPaymentStatus } from '../Store/payments';
import { QuoFlexActions } from '../Store/quoFlex';
import type { RootState } from '../Store/reducers';
import { parseAmount } from '../Store/schema';
import type { ActionOf } from '../Store/slice';
import { creditKey } from '../Store/topUp';
import { openTopUp } from '../Store/topUpSheet';
import { showAlert, showErrorAlert } from './tools/alerts';
import { rememberScreen } from './tools/currentScreen';
import { call, cancelOn, select, watchLatest } from './tools/effects';
import { createRetryingRequestSaga } from './tools/requestSaga';

type CheckEligibilityAction = ActionOf<typeof OfferInAdvanceActions.checkOfferEligibilityAttempt>;
type GetOrderAction = ActionOf<typeof OfferInAdvanceActions.getEiaOrderAttempt>;

const { owesNow, canBeUsed } = ELIGIBILITY_CODES;
const { getEiaOrderAttempt, getEiaOrderSuccess, getEiaOrderError } = OfferInAdvanceActions;

/** The page of the Flex plan has been veiled since the press that led here. */
const stopFlexLoading = () => put(QuoFlexActions.setFlexProps('loading', false));

/** How the last top-up of the number stands: credit that was advanced goes back with it. */
const selectLastTopUpStatus = ({ auth, payments }: RootState) =>
  getPaymentStatus(payments, creditKey(phoneNumber(auth.user)));

/** Opens the payment of what is owed, once its amount is known; not for somebody who may have paid it a moment ago. */
function* openDebtPayment() {
  const { type }: Action = yield take([getEiaOrderSuccess.type, getEiaOrderError.type]);
  const { debt } = yield* select(({ offerInAdvance }) => offerInAdvance);
  if (type === getEiaOrderSuccess.type && parseAmount(debt) && !(yield* select(selectLastTopUpStatus))) {
    yield put(PaymentActions.rechargeCreditAttempt(debt, 'OfferInAdvance'));
  }
}

function* checkOfferEligibility({ journey }: CheckEligibilityAction) {
  const isForFlex = journey.type === 'QuoFlex';
  const isStillOnScreen = rememberScreen();
  try {
    const response = yield* call(offerInAdvanceService.checkOfferEligibility);
    yield put(OfferInAdvanceActions.checkOfferEligibilitySuccess(response));
    const eligibility = getEligibilityCode(response);
    if (isForFlex && !isStillOnScreen()) yield stopFlexLoading();
    else if (eligibility === owesNow || canBeUsed.includes(eligibility)) {
      yield put(getEiaOrderAttempt(journey));
      if (eligibility === owesNow && !isForFlex) yield* openDebtPayment();
    } else if (isForFlex) {
      yield stopFlexLoading();
      yield put(QuoFlexActions.addToCartFlexAttempt(journey.data));
    }
  } catch (error) {
    yield put(OfferInAdvanceActions.checkOfferEligibilityError(toApiError(error)));
    if (isForFlex) yield stopFlexLoading();
    yield showAlert(
      'danger',
      'alert_warning_message',
      'OfferInAdvanceScreen',
      'OfferInAdvanceDetailsScreen',
      'QuoFlexProductScreen',
    );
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
    else if ((yield* select(selectLastTopUpStatus)) === 'done') return; // it would lie over the word that it was paid
    yield showAlert(
      'warning',
      'alert_warning_loading_data',
      'OfferInAdvanceScreen',
      'OfferInAdvanceDetailsScreen',
      'QuoFlexProductScreen',
    );
  }
}

/** Whoever owes credit tops up by as much first. After a top-up the back end may still tell of the former debt. */
function* continueToFlex(plan: ActionOf<typeof QuoFlexActions.addToCartFlexAttempt>['data'], debt?: number) {
  const hasToppedUp = yield* select(({ quoFlex }) => quoFlex.isPrepaidToFlexEnabled);
  if (!debt || hasToppedUp) {
    yield put(QuoFlexActions.addToCartFlexAttempt(plan));
    return;
  }
  yield stopFlexLoading();
  openTopUp('prepaidToFlexHasDebt', { topUpAmount: debt.toFixed(2), spinnerLoading: false });
}

const refreshEligibility = createRetryingRequestSaga(
  offerInAdvanceService.checkOfferEligibility,
  OfferInAdvanceActions.checkOfferEligibilitySuccess,
  OfferInAdvanceActions.checkOfferEligibilityError,
);

const createSwitchSaga = (
  request: () => Promise<unknown>,
  onSuccess: (payload: unknown) => Action,
  onError: (error: ApiError) => Action,
) =>
  function* () {
    try {
      yield put(onSuccess(yield* call(request)));
    } catch (error) {
      const apiError = toApiError(error);
      yield put(onError(apiError));
      yield showErrorAlert(apiError, 'OfferInAdvanceDetailsScreen');
      if (apiError.isOutcomeUnknown) yield* refreshEligibility({}); // it may have been switched
    }
  };

export function* watchOfferInAdvanceActions() {
  const { enableEia, disableEia } = offerInAdvanceService;
  const { enableEiaSuccess, enableEiaError, disableEiaSuccess, disableEiaError } = OfferInAdvanceActions;
  yield watchLatest(OfferInAdvanceActions.checkOfferEligibilityAttempt, checkOfferEligibility);
  yield watchLatest(getEiaOrderAttempt, getEiaOrder);
  // What has become of the former switch is of no interest after the next.
  const { enableEiaAttempt, disableEiaAttempt } = OfferInAdvanceActions;
  yield watchLatest(
    enableEiaAttempt,
    cancelOn(disableEiaAttempt.type, createSwitchSaga(enableEia, enableEiaSuccess, enableEiaError)),
  );
  yield watchLatest(
    disableEiaAttempt,
    cancelOn(enableEiaAttempt.type, createSwitchSaga(disableEia, disableEiaSuccess, disableEiaError)),
  );
}
