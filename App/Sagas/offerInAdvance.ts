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
import { retryUntilResponse } from './tools/retryUntilResponse';

type Check = ActionOf<typeof OfferInAdvanceActions.checkOfferEligibilityAttempt>;
type OrderRead = ActionOf<typeof OfferInAdvanceActions.getEiaOrderAttempt>;

const { owesNow, canBeUsed } = ELIGIBILITY_CODES;
const { getEiaOrderAttempt, getEiaOrderSuccess, getEiaOrderError } = OfferInAdvanceActions;

/** The page of the Flex plan has been veiled since the press that led here. */
const unveilFlex = () => put(QuoFlexActions.setFlexProps('loading', false));

/** How the last top-up of the number stands: credit that was advanced goes back with it. */
const lastTopUp = ({ auth, payments }: RootState) => getPaymentStatus(payments, creditKey(phoneNumber(auth.user)));

/** Opens the payment of what is owed, once its amount is known; not for somebody who may have paid it a moment ago. */
function* giveCreditBack() {
  const { type }: Action = yield take([getEiaOrderSuccess.type, getEiaOrderError.type]);
  const { debt } = yield* select(({ offerInAdvance }) => offerInAdvance);
  if (type === getEiaOrderSuccess.type && parseAmount(debt) && !(yield* select(lastTopUp))) {
    yield put(PaymentActions.rechargeCreditAttempt(debt, 'OfferInAdvance'));
  }
}

function* checkOfferEligibility({ journey }: Check) {
  const isForFlex = journey.type === 'QuoFlex';
  const isStillHere = rememberScreen();
  try {
    const answer = yield* call(offerInAdvanceService.checkOfferEligibility);
    yield put(OfferInAdvanceActions.checkOfferEligibilitySuccess(answer));
    const value = getEligibilityCode(answer);
    if (isForFlex && !isStillHere()) yield unveilFlex();
    else if (value === owesNow || canBeUsed.includes(value)) {
      yield put(getEiaOrderAttempt(journey));
      if (value === owesNow && !isForFlex) yield* giveCreditBack();
    } else if (isForFlex) {
      yield unveilFlex();
      yield put(QuoFlexActions.addToCartFlexAttempt(journey.data));
    }
  } catch (error) {
    yield put(OfferInAdvanceActions.checkOfferEligibilityError(toApiError(error)));
    if (isForFlex) yield unveilFlex();
    yield showAlert(
      'danger',
      'alert_warning_message',
      'OfferInAdvanceScreen',
      'OfferInAdvanceDetailsScreen',
      'QuoFlexProductScreen',
    );
  }
}

function* getEiaOrder({ journey }: OrderRead) {
  const isForFlex = journey.type === 'QuoFlex';
  const isStillHere = rememberScreen();
  try {
    const answer = yield* call(offerInAdvanceService.getEIAOrder);
    if (isForFlex && !isStillHere()) yield unveilFlex();
    else if (isForFlex) yield* goOnToFlex(journey.data, parseAmount(answer.value.debt));
    else yield put(getEiaOrderSuccess(answer));
  } catch (error) {
    yield put(getEiaOrderError(toApiError(error)));
    if (isForFlex) yield unveilFlex();
    else if ((yield* select(lastTopUp)) === 'done') return; // it would lie over the word that it was paid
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
function* goOnToFlex(plan: ActionOf<typeof QuoFlexActions.addToCartFlexAttempt>['data'], debt?: number) {
  const hasToppedUp = yield* select(({ quoFlex }) => quoFlex.isPrepaidToFlexEnabled);
  if (!debt || hasToppedUp) {
    yield put(QuoFlexActions.addToCartFlexAttempt(plan));
    return;
  }
  yield unveilFlex();
  openTopUp('prepaidToFlexHasDebt', { topUpAmount: debt.toFixed(2), spinnerLoading: false });
}

const switches = (
  ask: () => Promise<unknown>,
  accepted: (payload: unknown) => Action,
  refused: (failure: ApiError) => Action,
) =>
  function* () {
    try {
      yield put(accepted(yield* call(ask)));
    } catch (error) {
      const failure = toApiError(error);
      yield put(refused(failure));
      yield showErrorAlert(failure, 'OfferInAdvanceDetailsScreen');
      if (failure.isOutcomeUnknown) yield* readSwitch();
    }
  };

/** No answer came: the back end may have switched all the same. */
function* readSwitch() {
  const { checkOfferEligibilityError, checkOfferEligibilitySuccess } = OfferInAdvanceActions;
  const sayUnknown = (failure: ApiError) => put(checkOfferEligibilityError(failure));
  try {
    yield put(
      checkOfferEligibilitySuccess(yield* retryUntilResponse(offerInAdvanceService.checkOfferEligibility, sayUnknown)),
    );
  } catch (error) {
    yield sayUnknown(toApiError(error));
  }
}

export function* watchOfferInAdvanceActions() {
  const { enableEia, disableEia } = offerInAdvanceService;
  const { enableEiaSuccess, enableEiaError, disableEiaSuccess, disableEiaError } = OfferInAdvanceActions;
  yield watchLatest(OfferInAdvanceActions.checkOfferEligibilityAttempt, checkOfferEligibility);
  yield watchLatest(getEiaOrderAttempt, getEiaOrder);
  // What has become of the former switch is of no interest after the next.
  const { enableEiaAttempt, disableEiaAttempt } = OfferInAdvanceActions;
  yield watchLatest(
    enableEiaAttempt,
    cancelOn(disableEiaAttempt.type, switches(enableEia, enableEiaSuccess, enableEiaError)),
  );
  yield watchLatest(
    disableEiaAttempt,
    cancelOn(enableEiaAttempt.type, switches(disableEia, disableEiaSuccess, disableEiaError)),
  );
}
