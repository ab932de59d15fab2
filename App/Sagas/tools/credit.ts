import { all, delay, type Effect, put, race } from 'redux-saga/effects';
import { getPhoneNumber } from '../../Customer/appUser';
import { getAge } from '../../Platform/getAge';
import { applyRecentPaymentsToCredit } from '../../Services/credit';
import { reportUnexpectedError } from '../../Services/http/request';
import { offerInAdvanceService } from '../../Services/offerInAdvance';
import { topUpService } from '../../Services/topUp';
import { type Credit, DashboardActions } from '../../Store/dashboard';
import { debtKey, OfferInAdvanceActions } from '../../Store/offerInAdvance';
import { type AmountChange, isReflectedIn } from '../../Store/paymentLog';
import type { RootState } from '../../Store/reducers';
import { parseAmount } from '../../Store/tools/schema';
import { creditKey, TopUpActions } from '../../Store/topUp';
import { call, select } from './effects';
import { retryUntilResponse } from './retryUntilResponse';

export function* storeCredit(credit: Credit, balanceTime?: number) {
  yield put(TopUpActions.getBalanceSuccess(credit, balanceTime));
  // The dashboard shows the same credit.
  if (yield* select(({ dashboard }) => dashboard.payment)) yield put(DashboardActions.getPaymentSuccess(credit));
}

function selectLastCredit({ dashboard: { payment }, topUp }: RootState): Credit | undefined {
  if (payment && 'balance' in payment) return payment;
  return topUp.balance === null
    ? undefined
    : { balance: topUp.balance, balanceValidity: topUp.balanceValidity ?? undefined };
}

/** Returns undefined if the worker fails, so that the caller can still load other data. */
function* tryOrUndefined<A extends unknown[], T>(worker: (...args: A) => Generator<Effect, T>, ...args: A) {
  try {
    return yield* worker(...args);
  } catch (error) {
    reportUnexpectedError(error);
    return undefined;
  }
}

/**
 * Loads the credit, including recent payments. If the request fails, adds them to the last known credit, and throws.
 */
function* fetchCredit(timeout?: number) {
  try {
    yield* storeCredit(yield* call(topUpService.getBalance, timeout));
  } catch (error) {
    const lastCredit = yield* select(selectLastCredit);
    const { balanceTime } = yield* select(({ topUp }) => topUp);
    if (lastCredit) yield* storeCredit(applyRecentPaymentsToCredit(lastCredit), balanceTime);
    throw error;
  }
  return parseAmount((yield* select(selectLastCredit))?.balance);
}

/** Returns undefined if the request fails. */
export const tryFetchCredit = (timeout?: number) => tryOrUndefined(fetchCredit, timeout);

/**
 * Reloads a known credit before the user buys or spends some, because a renewal may have reduced it in the meantime.
 */
export function* refreshCredit() {
  if (yield* select(selectLastCredit)) yield* tryFetchCredit();
}

/** How long a loaded credit counts as current, in ms. */
const FRESH_MS = 60_000;
/** How long a payment waits for the current credit, in ms. */
const TIMEOUT_MS = 3000;

/**
 * Returns the credit before a payment, or undefined if it can't be loaded: compared with an old credit, a failed
 * payment could look successful.
 */
function* getCurrentCredit() {
  const lastCredit = yield* select(selectLastCredit);
  const { balanceTime } = yield* select(({ topUp }) => topUp);
  // Corrected, because the credit may not have been reloaded since the last payment.
  if (!lastCredit || getAge(balanceTime) < FRESH_MS)
    return parseAmount(lastCredit && applyRecentPaymentsToCredit(lastCredit).balance);
  // The request has a timeout, too, because Android stops the delay if the user leaves the app.
  yield race([call(tryFetchCredit, TIMEOUT_MS), delay(TIMEOUT_MS)]);
  const state = yield* select((state) => state);
  return state.topUp.balanceTime === balanceTime ? undefined : parseAmount(selectLastCredit(state)?.balance);
}

/** Reloads the offers if they were loaded before. They can't be bought while the user owes credit. */
function* refreshAvailableOffers() {
  if (!(yield* select(({ topUp }) => topUp.availableOffersList))) return;
  yield put(TopUpActions.getAvailableOffersListSuccess(yield* call(topUpService.getOffers)));
}

/** Reloads the top-up history if it was loaded before. */
function* refreshHistory() {
  if (!(yield* select(({ topUp }) => topUp.history))) return;
  yield put(TopUpActions.getPrePaymentHistorySuccess(yield* call(topUpService.getPrepaidHistory)));
}

/** Reloads the debt for credit in advance, if it was loaded before. */
function* refreshDebt() {
  if ((yield* select(({ offerInAdvance }) => offerInAdvance.noCredit)) === null) return;
  yield put(OfferInAdvanceActions.getEiaOrderSuccess(yield* call(offerInAdvanceService.getEIAOrder, true)));
}

/** Call this before a payment. Returns a function that creates the credit's change for the payment log. */
export function* prepareCreditChange() {
  const from = yield* getCurrentCredit();
  const amountKey = creditKey(getPhoneNumber(yield* select(({ auth }) => auth.user)));
  return (by: number): AmountChange[] => (from === undefined ? [] : [{ amountKey, from, by }]);
}

/** Returns how buying an option changes the credit. Only prepaid customers pay from it; others pay with the bill. */
export function* getOptionCreditChanges(customerType?: string, price?: number | string) {
  return customerType === 'prepaid' ? (yield* prepareCreditChange())(-(parseAmount(price) ?? 0)) : [];
}

/** Returns the payment options that all top-ups have in common. A top-up also repays credit in advance. */
export function* getTopUpPaymentOptions<ResponseData>(
  otherNumber: string | null | undefined,
  getAmount: (response?: ResponseData) => number | undefined,
) {
  const ownNumber = yield* select(({ auth }) => getPhoneNumber(auth.user));
  const number = otherNumber || ownNumber;
  const isOwn = creditKey(number) === creditKey(ownNumber);
  const toCreditChanges = isOwn ? yield* prepareCreditChange() : () => [];
  const debt = (isOwn && (yield* select(({ offerInAdvance }) => parseAmount(offerInAdvance.debt)))) || 0;
  return {
    paymentKey: creditKey(number),
    getChanges(response?: ResponseData): AmountChange[] {
      const amount = getAmount(response) ?? 0;
      const debtChange = { amountKey: debtKey(number), from: debt, by: -Math.min(amount, debt) };
      return [...toCreditChanges(amount), ...(debt > 0 ? [debtChange] : [])];
    },
    *refreshAndVerify() {
      if (!isOwn) return false;
      const credit = yield* tryOrUndefined(() => retryUntilResponse(fetchCredit));
      const workers = [refreshAvailableOffers, refreshDebt, refreshHistory];
      yield all(workers.map((worker) => call(tryOrUndefined, worker)));
      const amount = getAmount(); // unknown for a top-up code without a response, which can safely be entered again
      if (credit === undefined || amount === undefined) return false;
      return toCreditChanges(amount).some((change) => isReflectedIn(change, credit));
    },
    refreshAfterMinutes: 2,
  };
}
