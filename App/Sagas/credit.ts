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

export function* keepCredit(credit: Credit, time?: number) {
  yield put(TopUpActions.getBalanceSuccess(credit, time));
  // The dashboard's tile shows the same credit.
  if (yield* select(({ dashboard }) => dashboard.payment)) yield put(DashboardActions.getPaymentSuccess(credit));
}

function knownCredit({ dashboard: { payment }, topUp }: RootState): Credit | undefined {
  if (payment && 'balance' in payment) return payment;
  return topUp.balance === null
    ? undefined
    : { balance: topUp.balance, balanceValidity: topUp.balanceValidity ?? undefined };
}

/** Gives nothing where the worker fails: whatever else is read goes on. */
function* tryTo<T>(worker: () => Generator<Effect, T>) {
  try {
    return yield* worker();
  } catch (error) {
    reportUnexpectedError(error);
    return undefined;
  }
}

/** The credit with all recent payments counted. Where the back end can't be asked, the last known one is corrected here. */
function* askCredit() {
  try {
    yield* keepCredit(yield* call(topUpService.getBalance));
  } catch (error) {
    const known = yield* select(knownCredit);
    const { balanceTime } = yield* select(({ topUp }) => topUp);
    if (known) yield* keepCredit(applyRecentPaymentsToCredit(known), balanceTime);
    throw error;
  }
  return parseAmount((yield* select(knownCredit))?.balance);
}

/** Nothing where the back end can't be asked. */
export const readCredit = () => tryTo(askCredit);

/** Credit is about to be spent or bought: a renewal may have taken some since the app has read it. */
export function* refreshCredit() {
  if (yield* select(knownCredit)) yield* readCredit();
}

/** Milliseconds for which the credit that was read last is taken for the present one. */
const FRESH = 60_000;
/** Nobody waits longer with a payment. */
const TIMEOUT_MS = 3000;

/** What a payment changes is counted from here. Without an answer it isn't known: an old credit would show one that was never made. */
function* presentCredit() {
  const known = yield* select(knownCredit);
  const { balanceTime } = yield* select(({ topUp }) => topUp);
  if (!known || Math.abs(Date.now() - balanceTime) < FRESH) return parseAmount(known?.balance);
  yield race([call(readCredit), delay(TIMEOUT_MS)]);
  const state = yield* select((all) => all);
  return state.topUp.balanceTime === balanceTime ? undefined : parseAmount(knownCredit(state)?.balance);
}

/** What can be bought: nothing, as long as credit is owed. */
function* readOptions() {
  if (!(yield* select(({ topUp }) => topUp.availableOffersList))) return;
  yield put(TopUpActions.getAvailableOffersListSuccess(yield* call(topUpService.getOffers)));
}

/** What is still owed of the credit that was advanced, where somebody has asked for it. */
function* readDebt() {
  if ((yield* select(({ offerInAdvance }) => offerInAdvance.noCredit)) === null) return;
  yield put(OfferInAdvanceActions.getEiaOrderSuccess(yield* call(offerInAdvanceService.getEIAOrder)));
}

/** By how much a payment changes the own credit, for the log. */
export function* creditChange() {
  const from = yield* presentCredit();
  const figure = creditKey(phoneNumber(yield* select(({ auth }) => auth.user)));
  return (by: number): Change[] => (from === undefined ? [] : [{ figure, from, by }]);
}

/** What an option takes off a prepaid customer's credit; with a contract it comes on the bill. */
export function* optionChange(customerType?: string, price?: number | string) {
  return customerType === 'prepaid' ? (yield* creditChange())(-(parseAmount(price) ?? 0)) : [];
}

/** Credit for a number, by whatever way it is paid. What was advanced goes back first. */
export function* creditPurchase<Answer>(
  otherNumber: string | null | undefined,
  amountOf: (answer?: Answer) => number | undefined,
) {
  const own = yield* select(({ auth }) => phoneNumber(auth.user));
  const number = otherNumber || own;
  const isOwn = creditKey(number) === creditKey(own);
  const change = isOwn ? yield* creditChange() : () => [];
  const owed = (isOwn && (yield* select(({ offerInAdvance }) => parseAmount(offerInAdvance.debt)))) || 0;
  return {
    paymentKey: creditKey(number),
    changes(answer?: Answer): Change[] {
      const amount = amountOf(answer) ?? 0;
      const returned = { figure: debtKey(number), from: owed, by: -Math.min(amount, owed) };
      return [...change(amount), ...(owed > 0 ? [returned] : [])];
    },
    *refreshAndVerify() {
      if (!isOwn) return false;
      const credit = yield* tryTo(() => retryUntilResponse(askCredit));
      yield* tryTo(readOptions);
      yield* tryTo(readDebt);
      return credit !== undefined && change(amountOf() ?? 1).some((one) => isReflectedIn(one, credit));
    },
    minutesToCount: 2,
  };
}
