import { delay, fork, put, take } from 'redux-saga/effects';
import { rechargeTexts } from '../Localisation/rechargeTexts';
import { showAlert, showAlertText } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { AlertRoute, RouteName } from '../Navigation/routeNames';
import { paymentApi } from '../Services/payment';
import { NavigationActions } from '../Store/navigation';
import { OfferInAdvanceActions } from '../Store/offerInAdvance';
import { PaymentActions, type RechargeFor } from '../Store/payment';
import type { RootState } from '../Store/reducers';
import { parseAmount } from '../Store/tools/schema';
import type { ActionOf } from '../Store/tools/slice';
import { closeTopUp } from '../Store/topUpSheet';
import { openCynModal } from './changeYourNumber';
import { getTopUpPaymentOptions } from './tools/credit';
import { MAIN_SCREENS, rememberScreen, showAlertOn } from './tools/currentScreen';
import { call, select, watchEvery, watchLatest } from './tools/effects';
import { createRequestSaga } from './tools/requestSaga';
import { runPayment } from './tools/runPayment';

const { getCurrentRoute, goBack, navigate } = rootNavigationService;

const CARD_SCREEN = 'RechargeCreditScreen';
const SERVICE_SCREENS: Record<RechargeFor, AlertRoute[]> = {
  OfferInAdvance: ['OfferInAdvanceScreen', 'OfferInAdvanceDetailsScreen'],
  ChangeYourNumber: ['ChangeYourNumberScreen'],
};
const isOpen = (...names: RouteName[]) => names.some((name) => name === getCurrentRoute()?.name);

const selectRecharge = ({ payment }: RootState) => payment.recharge;

/** Gives up a recharge if the user leaves before its page opens. Otherwise, the page would interrupt them later. */
function* cancelOnLeave(recharge: unknown) {
  const isStillOnScreen = rememberScreen();
  while (isStillOnScreen()) yield take(NavigationActions.setCurrentRoute.type);
  if ((yield* select(selectRecharge)) === recharge) yield put(PaymentActions.rechargeCreditError(null));
}

/**
 * Closes a top-up sheet for missing credit or a debt that was left open on another screen. It would still ask for the
 * amount from before the recharge.
 */
function* closeOutdatedTopUp() {
  const { isModalVisible, isFixedAmount } = yield* select(({ topUp }) => topUp);
  if (isModalVisible && isFixedAmount) yield* call(closeTopUp);
}

function* rechargeCredit({ amount, rechargeFor }: ActionOf<typeof PaymentActions.rechargeCreditAttempt>) {
  let recharge = yield* select(selectRecharge);
  const isCurrent = function* () {
    return (yield* select(selectRecharge)) === recharge;
  };
  yield fork(cancelOnLeave, recharge);
  const { state, error } = yield* runPayment({
    ...(yield* getTopUpPaymentOptions(null, () => parseAmount(amount))),
    content: { amount, rechargeFor },
    send: () => paymentApi.rechargeCredit(amount),
    requiresPaymentPage: true,
    getBankPage: (page) => ({ htmlForm: page?.htmlForm }), // the screen doesn't use `url3DS`
    *showBankPage(page) {
      if (!(yield* isCurrent())) return false;
      yield put(PaymentActions.rechargeCreditSuccess(page));
      recharge = yield* select(selectRecharge);
      yield* call(navigate, CARD_SCREEN);
      if (rechargeFor === 'OfferInAdvance') showAlertText('warning', rechargeTexts.notEnoughCredit, CARD_SCREEN);
      return true;
    },
  });
  const isLatest = yield* isCurrent();
  if (state === 'done') {
    yield* closeOutdatedTopUp();
    if (isLatest) yield put(PaymentActions.refreshAfterRechargeCredit());
    else yield* showAlertOn(MAIN_SCREENS, 'success', rechargeTexts.recharged);
  } else if (isLatest && !recharge?.page) {
    yield put(PaymentActions.rechargeCreditError(error));
    showAlert('danger', 'alert_warning_message', ...SERVICE_SCREENS[rechargeFor]);
  }
}

/** Returns to the screen that started the recharge. Users who have moved on only receive a message. */
function* refreshAfterCreditRecharge() {
  const { rechargeFor } = yield* select(({ payment }) => payment);
  if (!rechargeFor) return;
  const isForNumber = rechargeFor === 'ChangeYourNumber';
  const screen = isForNumber ? 'ChangeYourNumberScreen' : 'OfferInAdvanceDetailsScreen';
  if (!isForNumber) yield put(OfferInAdvanceActions.getEiaOrderAttempt());
  let isUserThere = isOpen(CARD_SCREEN, ...SERVICE_SCREENS[rechargeFor]);
  if (isOpen(CARD_SCREEN)) yield* call(goBack); // otherwise, the user could return to it
  if (isUserThere) yield* call(navigate, screen);
  if (isUserThere && isForNumber) {
    yield delay(2000); // until the screen has appeared
    isUserThere = isOpen(screen);
  }
  if (!isUserThere) yield* showAlertOn(MAIN_SCREENS, 'success', rechargeTexts.recharged);
  else if (isForNumber) yield* openCynModal('rechargeSuccess');
  else showAlertText('success', rechargeTexts.recharged, screen);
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
