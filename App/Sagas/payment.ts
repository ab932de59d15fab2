import { delay, put } from 'redux-saga/effects';
import { rechargeTexts } from '../Localisation/rechargeTexts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { RouteName } from '../Navigation/routeNames';
import { paymentApi } from '../Services/payment';
import { failureOf } from '../Services/request';
import { AlertActions } from '../Store/alert';
import { readAmount } from '../Store/check';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { PaymentActions } from '../Store/payment';
import type { ActionOf } from '../Store/slice';
import { openCynModal } from './changeYourNumber';
import { creditPurchase } from './credit';
import { banner } from './tools/banner';
import { call, every, latest, select } from './tools/effects';
import { pays } from './tools/payments';

const { getCurrentRoute, navigate } = rootNavigationService;

/** Screens that ask for a recharge: only from these may its answer open the card page. */
const ASKING: RouteName[] = ['OfferInAdvanceScreen', 'OfferInAdvanceDetailsScreen', 'ChangeYourNumberScreen'];

function* getCards() {
  try {
    yield put(PaymentActions.getCardsSuccess(yield* call(paymentApi.getCards)));
  } catch (error) {
    yield put(PaymentActions.getCardsError(failureOf(error)));
  }
}

function* addNewCard() {
  try {
    yield put(PaymentActions.addNewCardSuccess(yield* call(paymentApi.addNewCard)));
  } catch (error) {
    yield put(PaymentActions.addNewCardError(failureOf(error)));
  }
}

function* redirectAfterNewCardAdded() {
  yield put(PaymentActions.getCardsAttempt());
}

/** Advanced credit is asked back without a press: the page must not open over whatever the customer has gone on to. */
function* openCardPage(rechargeFor: string) {
  if (!ASKING.some((name) => name === getCurrentRoute()?.name)) return false;
  yield* call(navigate, 'RechargeCreditScreen');
  if (rechargeFor !== 'OfferInAdvance') return true;
  const messageLabel = rechargeTexts.notEnoughCredit;
  yield put(AlertActions.showAlertMessage({ type: 'warning', messageLabel, allowedRoutes: ['RechargeCreditScreen'] }));
  return true;
}

function* rechargeCredit({ amount, rechargeFor }: ActionOf<typeof PaymentActions.rechargeCreditAttempt>) {
  const { state, fault } = yield* pays({
    ...(yield* creditPurchase(null, () => readAmount(amount))),
    send: () => paymentApi.rechargeCredit(amount),
    isByPage: true,
    *show(result) {
      yield put(PaymentActions.rechargeCreditSuccess(result));
      return yield* openCardPage(rechargeFor);
    },
  });
  if (state === 'done') yield put(PaymentActions.refreshAfterRechargeCredit());
  if (!fault) return;
  yield put(PaymentActions.rechargeCreditError(fault));
  yield banner('danger', 'alert_warning_message', ...ASKING);
}

/** Waits for the screen to be back before its sheet rises. */
function* goOnToNewNumber() {
  yield* call(navigate, 'ChangeYourNumberScreen');
  yield delay(2000);
  const { currentRoute } = yield* select(({ navigation }) => navigation);
  if (currentRoute === 'ChangeYourNumberScreen') yield* openCynModal('rechargeSuccess');
}

/** Leads back to the screen that has asked for the credit. */
function* refreshAfterCreditRecharge() {
  const { rechargeFor } = yield* select(({ payment }) => payment);
  if (rechargeFor === 'ChangeYourNumber') yield* goOnToNewNumber();
  if (rechargeFor !== 'OfferInAdvance') return;
  yield put(OfferInAdvanceActions.getEiaOrderAttempt());
  yield* call(navigate, 'OfferInAdvanceDetailsScreen');
  const allowedRoutes = ['OfferInAdvanceDetailsScreen'];
  yield put(AlertActions.showAlertMessage({ type: 'success', messageLabel: rechargeTexts.recharged, allowedRoutes }));
}

export function* watchPaymentActions() {
  yield latest(PaymentActions.getCardsAttempt, getCards);
  yield latest(PaymentActions.addNewCardAttempt, addNewCard);
  yield latest(PaymentActions.redirectAfterNewCardAdded, redirectAfterNewCardAdded);
  // Its page may still be open beneath the screen that asks again.
  yield every(PaymentActions.rechargeCreditAttempt, rechargeCredit);
  yield latest(PaymentActions.refreshAfterRechargeCredit, refreshAfterCreditRecharge);
}
