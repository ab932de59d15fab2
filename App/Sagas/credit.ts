import { put } from 'redux-saga/effects';
import { phoneNumber } from '../Customer/appUser';
import { offerInAdvanceService } from '../Services/offerInAdvance';
import { topUpService } from '../Services/topUp';
import { readAmount } from '../Store/check';
import { type Credit, DashboardActions } from '../Store/dashboard';
import { debtOf, OfferInAdvanceActions } from '../Store/offerInAdvance';
import { type Change, isCounted } from '../Store/payments';
import type { RootState } from '../Store/reducers';
import { creditOf, TopUpActions } from '../Store/topUp';
import { call, select } from './tools/effects';

export function* keepCredit(credit: Credit) {
  yield put(TopUpActions.getBalanceSuccess(credit));
  // The dashboard's tile shows the same credit.
  if (yield* select(({ dashboard }) => dashboard.payment)) yield put(DashboardActions.getPaymentSuccess(credit));
}

const knownCredit = ({ dashboard: { payment }, topUp }: RootState) =>
  readAmount(payment && 'balance' in payment ? payment.balance : topUp.balance);

/** Gives it as it is once a payment is counted. */
export function* readCredit() {
  const credit = yield* call(topUpService.getBalance);
  yield* keepCredit(credit);
  return readAmount(credit.balance);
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
  const state = yield* select((all) => all);
  const from = knownCredit(state);
  const figure = creditOf(phoneNumber(state.auth.user));
  return (by: number): Change[] => (from === undefined ? [] : [{ figure, from, by }]);
}

/** Credit for a number, by whatever way it is paid. What was advanced goes back first. */
export function* creditPurchase<Answer>(
  otherNumber: string | null | undefined,
  amountOf: (answer?: Answer) => number | undefined,
) {
  const own = yield* select(({ auth }) => phoneNumber(auth.user));
  const number = otherNumber || own;
  const change = yield* creditChange();
  const isOwn = creditOf(number) === creditOf(own);
  const owed = yield* select(({ offerInAdvance }) => readAmount(offerInAdvance.debt));
  return {
    what: creditOf(number),
    changes(answer?: Answer): Change[] {
      const amount = amountOf(answer) ?? 0;
      return [...(isOwn ? change(amount) : []), { figure: debtOf(number), from: owed, by: -amount }];
    },
    *readAnew() {
      const credit = yield* readCredit();
      yield* readOptions();
      yield* readDebt();
      return isOwn && credit !== undefined && change(amountOf() ?? 1).some((one) => isCounted(one, credit));
    },
    minutesToCount: 2,
  };
}
