import { delay, type Effect, put, race } from 'redux-saga/effects';
import { phoneNumber } from '../Customer/appUser';
import { applyRecentPaymentsToCredit } from '../Services/credit';
import { offerInAdvanceService } from '../Services/offerInAdvance';
import { reportUnexpectedError } from '../Services/request';
import { topUpService } from '../Services/topUp';
import { type Credit, DashboardActions } from '../Store/dashboard';
import { debtKey, OfferInAdvanceActions } from '../Store/offerInAdvance';
import { type Change, isReflectedIn } from '../Store/payments';
import type { RootState } from '../Store/reducers';
import { parseAmount } from '../Store/schema';
import { creditKey, TopUpActions } from '../Store/topUp';
import { call, select } from './tools/effects';
import { retryUntilResponse } from './tools/retryUntilResponse';

export function* storeCredit(credit: Credit, balanceTime?: number) {
  yield put(TopUpActions.getBalanceSuccess(credit, balanceTime));
  // The dashboard's tile shows the same credit.
  if (yield* select(({ dashboard }) => dashboard.payment)) yield put(DashboardActions.getPaymentSuccess(credit));
}

function selectLastCredit({ dashboard: { payment }, topUp }: RootState): Credit | undefined {
  if (payment && 'balance' in payment) return payment;
  return topUp.balance === null
    ? undefined
    : { balance: topUp.balance, balanceValidity: topUp.balanceValidity ?? undefined };
}

/** Gives nothing where the worker fails: whatever else is read goes on. */
function* tryOrUndefined<T>(worker: () => Generator<Effect, T>) {
  try {
    return yield* worker();
  } catch (error) {
    reportUnexpectedError(error);
    return undefined;
  }
}

/** The credit with all recent payments counted. Where the back end can't be asked, the last known one is corrected here. */
function* fetchCredit() {
  try {
    yield* storeCredit(yield* call(topUpService.getBalance));
  } catch (error) {
    const lastCredit = yield* select(selectLastCredit);
    const { balanceTime } = yield* select(({ topUp }) => topUp);
    if (lastCredit) yield* storeCredit(applyRecentPaymentsToCredit(lastCredit), balanceTime);
    throw error;
  }
  return parseAmount((yield* select(selectLastCredit))?.balance);
}

/** Nothing where the back end can't be asked. */
export const tryFetchCredit = () => tryOrUndefined(fetchCredit);

/** Credit is about to be spent or bought: a renewal may have taken some since the app has read it. */
export function* refreshCredit() {
  if (yield* select(selectLastCredit)) yield* tryFetchCredit();
}

/** Milliseconds for which the credit that was read last is taken for the present one. */
const FRESH_MS = 60_000;
/** Nobody waits longer with a payment. */
const TIMEOUT_MS = 3000;

/** What a payment changes is counted from here. Without an answer it isn't known: an old credit would show one that was never made. */
function* getCurrentCredit() {
  const lastCredit = yield* select(selectLastCredit);
  const { balanceTime } = yield* select(({ topUp }) => topUp);
  if (!lastCredit || Math.abs(Date.now() - balanceTime) < FRESH_MS) return parseAmount(lastCredit?.balance);
  yield race([call(tryFetchCredit), delay(TIMEOUT_MS)]);
  const state = yield* select((all) => all);
  return state.topUp.balanceTime === balanceTime ? undefined : parseAmount(selectLastCredit(state)?.balance);
}

/** What can be bought: nothing, as long as credit is owed. */
function* refreshAvailableOffers() {
  if (!(yield* select(({ topUp }) => topUp.availableOffersList))) return;
  yield put(TopUpActions.getAvailableOffersListSuccess(yield* call(topUpService.getOffers)));
}

/** What is still owed of the credit that was advanced, where somebody has asked for it. */
function* refreshDebt() {
  if ((yield* select(({ offerInAdvance }) => offerInAdvance.noCredit)) === null) return;
  yield put(OfferInAdvanceActions.getEiaOrderSuccess(yield* call(offerInAdvanceService.getEIAOrder)));
}

/** By how much a payment changes the own credit, for the log. */
export function* prepareCreditChange() {
  const from = yield* getCurrentCredit();
  const figure = creditKey(phoneNumber(yield* select(({ auth }) => auth.user)));
  return (by: number): Change[] => (from === undefined ? [] : [{ figure, from, by }]);
}

/** What an option takes off a prepaid customer's credit; with a contract it comes on the bill. */
export function* getOptionCreditChanges(customerType?: string, price?: number | string) {
  return customerType === 'prepaid' ? (yield* prepareCreditChange())(-(parseAmount(price) ?? 0)) : [];
}

/** Credit for a number, by whatever way it is paid. What was advanced goes back first. */
export function* getTopUpPaymentOptions<ResponseData>(
  otherNumber: string | null | undefined,
  getAmount: (response?: ResponseData) => number | undefined,
) {
  const ownNumber = yield* select(({ auth }) => phoneNumber(auth.user));
  const number = otherNumber || ownNumber;
  const isOwn = creditKey(number) === creditKey(ownNumber);
  const toCreditChanges = isOwn ? yield* prepareCreditChange() : () => [];
  const debt = (isOwn && (yield* select(({ offerInAdvance }) => parseAmount(offerInAdvance.debt)))) || 0;
  return {
    paymentKey: creditKey(number),
    getChanges(response?: ResponseData): Change[] {
      const amount = getAmount(response) ?? 0;
      const debtChange = { figure: debtKey(number), from: debt, by: -Math.min(amount, debt) };
      return [...toCreditChanges(amount), ...(debt > 0 ? [debtChange] : [])];
    },
    *refreshAndVerify() {
      if (!isOwn) return false;
      const credit = yield* tryOrUndefined(() => retryUntilResponse(fetchCredit));
      yield* tryOrUndefined(refreshAvailableOffers);
      yield* tryOrUndefined(refreshDebt);
      // If it isn't loaded, opening its tab loads it.
      if (yield* select(({ topUp }) => topUp.history)) yield put(TopUpActions.getPrePaymentHistoryAttempt());
      return credit !== undefined && toCreditChanges(getAmount() ?? 1).some((one) => isReflectedIn(one, credit));
    },
    refreshAfterMinutes: 2,
  };
}
