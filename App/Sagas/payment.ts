import { delay, put } from 'redux-saga/effects';
import { rechargeTexts } from '../Localisation/rechargeTexts';
import { showAlert, showAlertText } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { RouteName } from '../Navigation/routeNames';
import { paymentApi } from '../Services/payment';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { PaymentActions } from '../Store/payment';
import { parseAmount } from '../Store/tools/schema';
import type { ActionOf } from '../Store/tools/slice';
import { openCynModal } from './changeYourNumber';
import { getTopUpPaymentOptions } from './tools/credit';
import { call, select, watchEvery, watchLatest } from './tools/effects';
import { runPayment } from './tools/payments';
import { createRequestSaga } from './tools/requestSaga';

const { getCurrentRoute, navigate } = rootNavigationService;

/** Screens that start a recharge. The card page opens only from these. */
const RECHARGE_SCREENS: RouteName[] = ['OfferInAdvanceScreen', 'OfferInAdvanceDetailsScreen', 'ChangeYourNumberScreen'];

/** Returns false if the user has moved on. The page may open without a tap, so it must not interrupt anything else. */
function* openCardPage(rechargeFor: string) {
  if (!RECHARGE_SCREENS.some((name) => name === getCurrentRoute()?.name)) return false;
  yield* call(navigate, 'RechargeCreditScreen');
  if (rechargeFor !== 'OfferInAdvance') return true;
  showAlertText('warning', rechargeTexts.notEnoughCredit, 'RechargeCreditScreen');
  return true;
}

function* rechargeCredit({ amount, rechargeFor }: ActionOf<typeof PaymentActions.rechargeCreditAttempt>) {
  const { state, error } = yield* runPayment({
    ...(yield* getTopUpPaymentOptions(null, () => parseAmount(amount))),
    send: () => paymentApi.rechargeCredit(amount),
    requiresPaymentPage: true,
    *showBankPage(result) {
      yield put(PaymentActions.rechargeCreditSuccess(result));
      return yield* openCardPage(rechargeFor);
    },
  });
  if (state === 'done') yield put(PaymentActions.refreshAfterRechargeCredit());
  if (!error) return;
  yield put(PaymentActions.rechargeCreditError(error));
  showAlert('danger', 'alert_warning_message', ...RECHARGE_SCREENS);
}

/** Opens the sheet only after the screen has appeared. */
function* returnToNumberChange() {
  yield* call(navigate, 'ChangeYourNumberScreen');
  yield delay(2000);
  const { currentRoute } = yield* select(({ navigation }) => navigation);
  if (currentRoute === 'ChangeYourNumberScreen') yield* openCynModal('rechargeSuccess');
}

/** Returns to the screen that started the recharge. */
function* refreshAfterCreditRecharge() {
  const { rechargeFor } = yield* select(({ payment }) => payment);
  if (rechargeFor === 'ChangeYourNumber') yield* returnToNumberChange();
  if (rechargeFor !== 'OfferInAdvance') return;
  yield put(OfferInAdvanceActions.getEiaOrderAttempt());
  yield* call(navigate, 'OfferInAdvanceDetailsScreen');
  showAlertText('success', rechargeTexts.recharged, 'OfferInAdvanceDetailsScreen');
}

export function watchPaymentActions() {
  watchLatest(
    PaymentActions.getCardsAttempt,
    createRequestSaga(paymentApi.getCards, PaymentActions.getCardsSuccess, PaymentActions.getCardsError),
  );
  watchLatest(
    PaymentActions.addNewCardAttempt,
    createRequestSaga(paymentApi.addNewCard, PaymentActions.addNewCardSuccess, PaymentActions.addNewCardError),
  );
  watchLatest(PaymentActions.redirectAfterNewCardAdded, function* () {
    yield put(PaymentActions.getCardsAttempt());
  });
  // `watchEvery`, because the page of the previous recharge may still be open when another one starts.
  watchEvery(PaymentActions.rechargeCreditAttempt, rechargeCredit);
  watchLatest(PaymentActions.refreshAfterRechargeCredit, refreshAfterCreditRecharge);
}
