import { put } from 'redux-saga/effects';
import { getPhoneNumber } from '../Customer/appUser';
import { getVoucherErrorKey } from '../Localisation/alertErrors';
import { changeYourNumberTexts as texts } from '../Localisation/changeYourNumberTexts';
import { showAlert } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { changeYourNumberService } from '../Services/changeYourNumber';
import { toApiError } from '../Services/http/request';
import {
  ChangeYourNumberActions,
  type CynModalContent,
  formatOfferedNumber,
  type NumberPrices,
  numberChangeKey,
} from '../Store/changeYourNumber';
import { isReflectedIn } from '../Store/paymentLog';
import { store } from '../Store/store';
import type { ActionOf } from '../Store/tools/slice';
import { showOutcome, watchChange } from './tools/changes';
import { prepareCreditChange, tryFetchCredit } from './tools/credit';
import { waitForScreen } from './tools/currentScreen';
import { call, select, watchLatest } from './tools/effects';
import { createRequestSaga, createRetryingRequestSaga } from './tools/requestSaga';
import { runPayment } from './tools/runPayment';

const SCREEN = 'ChangeYourNumberScreen';

function* checkNumberVoucher({ voucherCode }: ActionOf<typeof ChangeYourNumberActions.checkNumberVoucherAttempt>) {
  try {
    const voucherAmount = yield* call(changeYourNumberService.checkNumberVoucher, voucherCode);
    yield put(ChangeYourNumberActions.checkNumberVoucherSuccess(voucherAmount, voucherCode));
  } catch (error) {
    const apiError = toApiError(error);
    yield put(ChangeYourNumberActions.checkNumberVoucherError(apiError));
    showAlert('danger', getVoucherErrorKey(apiError.code), SCREEN);
  }
}

/** Returns the current value of the applied voucher. Throws if there is no response, for example without a signal. */
async function recheckVoucher(code: string): Promise<NumberPrices['voucher']> {
  try {
    return { code, amount: await changeYourNumberService.checkNumberVoucher(code, true) };
  } catch (error) {
    const { code: reason, isSent, status } = toApiError(error);
    if (!isSent || status === undefined) throw error;
    showAlert('danger', getVoucherErrorKey(reason), SCREEN);
    return { code, amount: null };
  }
}

/** Loads what the price of a new number depends on: the tiers, and the applied voucher, which may have expired. */
async function loadNumberPrices(): Promise<NumberPrices> {
  const tiers = await changeYourNumberService.checkNumberEligibility();
  const { appliedVoucher } = store.getState().changeYourNumber;
  return appliedVoucher ? { ...tiers, voucher: await recheckVoucher(appliedVoucher) } : tiers;
}

export function* openCynModal(content: CynModalContent) {
  yield put(ChangeYourNumberActions.setCynModalContent(content));
  yield put(ChangeYourNumberActions.setCynModal(true));
}

/** Also shown to users who have left the screen, because it tells them their new number. */
function* completeNumberChange(newNumber: string, response?: unknown) {
  yield* showOutcome(ChangeYourNumberActions.changeNumberSuccess(response));
  yield* waitForScreen(SCREEN, 'DashboardScreen');
  yield* call(rootNavigationService.navigate, SCREEN);
  yield put(ChangeYourNumberActions.showNewNumber(newNumber));
  yield put(ChangeYourNumberActions.resetVoucherCode());
}

function* changeNumber({ msisdn, voucher, price }: ActionOf<typeof ChangeYourNumberActions.changeNumberAttempt>) {
  const ownNumber = yield* select(({ auth }) => getPhoneNumber(auth.user));
  const toCreditChanges = yield* prepareCreditChange();
  const changes = toCreditChanges(-price);
  const { state, error, response } = yield* runPayment({
    paymentKey: numberChangeKey(ownNumber),
    content: { msisdn, voucher },
    send: () => changeYourNumberService.changeNumber({ msisdn, voucher }),
    getChanges: () => changes,
    *refreshAndVerify() {
      const credit = yield* tryFetchCredit();
      const tiers = yield* call(changeYourNumberService.checkNumberEligibility, true);
      yield put(ChangeYourNumberActions.checkNumberEligibilitySuccess(tiers));
      const isPaid = credit !== undefined && changes.some((change) => isReflectedIn(change, credit));
      // A number can't be changed again soon afterwards. So if no tier is eligible, the change was successful.
      return isPaid || tiers.value?.every(({ eligible }) => eligible === false);
    },
    onLateSuccess: () => completeNumberChange(msisdn),
    refreshAfterMinutes: 2,
  });
  if (state === 'done') {
    yield* completeNumberChange(msisdn, response);
    return;
  }
  const isCreditLow = error.code === 'insufficient_funds';
  const reason = state === 'unanswered' ? texts.lastChange.unanswered : isCreditLow ? texts.noCredit : error;
  const sheet = state === 'unanswered' ? 'changeNumberUnknown' : isCreditLow ? 'insufficientFunds' : undefined;
  const outcome = ChangeYourNumberActions.changeNumberError(error);
  const isShown = yield* showOutcome(outcome, reason, sheet ? undefined : SCREEN);
  if (isShown && sheet) yield* openCynModal(sheet);
}

export function watchChangeYourNumberActions() {
  const { getNumbers } = changeYourNumberService;
  const showError = () => showAlert('danger', 'alert_error_message', SCREEN);
  watchLatest(
    ChangeYourNumberActions.checkNumberEligibilityAttempt,
    createRetryingRequestSaga(
      loadNumberPrices,
      ChangeYourNumberActions.checkNumberEligibilitySuccess,
      ChangeYourNumberActions.checkNumberEligibilityError,
      showError,
    ),
  );
  watchLatest(
    ChangeYourNumberActions.getNumbersAttempt,
    createRequestSaga(
      ({ name }) => getNumbers(name),
      ChangeYourNumberActions.getNumbersSuccess,
      ChangeYourNumberActions.getNumbersError,
      showError,
    ),
  );
  watchLatest(ChangeYourNumberActions.checkNumberVoucherAttempt, checkNumberVoucher);
  watchChange(ChangeYourNumberActions.changeNumberAttempt, changeNumber, ({ msisdn }) =>
    formatOfferedNumber({ msisdnLocked: msisdn }),
  );
}
