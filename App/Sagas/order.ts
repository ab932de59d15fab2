import type { Action } from 'redux';
import { put, race, take } from 'redux-saga/effects';
import { orderTexts } from '../Localisation/orderTexts';
import { showAlertText } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { cartApi, createOrderBody } from '../Services/cart';
import { toApiError } from '../Services/http/request';
import { AlertActions } from '../Store/alert';
import { CartActions, type Order, SHOP_ORDER_KEY } from '../Store/cart';
import { getOrderPayment } from '../Store/payment';
import { PaymentLogActions } from '../Store/paymentLog';
import { isForNewContract, selectCartPurchase } from '../Store/purchase';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/tools/slice';
import { waitForScreen, waitForView } from './tools/currentScreen';
import { call, runUntilLogOut, select, watchLeading } from './tools/effects';
import { syncContractType } from './tools/onboarding';
import { runPayment } from './tools/runPayment';
import { getShopItems, loadCart, recheckCart, saveCartNote } from './tools/sharedCart';

const { navigate } = rootNavigationService;
const { notePayment, leaveBank } = PaymentLogActions;

/** The dashboard is open instead of the summary if the host has closed the app's view in the meantime. */
const ALERT_SCREENS = ['OrderSummaryScreen', 'DashboardScreen'] as const;

/** Returns whether the cart is still what the user has seen. Otherwise, the summary shows what has changed. */
function* verifyCart(seen: RootState) {
  const isNewContract = isForNewContract(selectCartPurchase(seen));
  const { items, isChanged } = yield* recheckCart(seen.cart.orderItems, function* () {
    yield* syncContractType(isNewContract, true);
    return yield* getShopItems(yield* loadCart(cartApi.getCart));
  });
  if (!isChanged) return true;
  yield* waitForView();
  showAlertText('warning', orderTexts.cartChanged, ...ALERT_SCREENS);
  yield put(CartActions.refreshCartSuccess({ orderItems: items }));
  return false;
}

/**
 * Logs that the bank's page is open until the order is paid there, or its confirmation opens, as it does after this page. If
 * the system or the host closes the app before that, the cart then asks the user to check the payment.
 */
function* trackBankPage(page: string) {
  const order = yield* select(({ paymentLog }) =>
    paymentLog.log.filter(({ paymentKey }) => paymentKey === SHOP_ORDER_KEY).at(-1),
  );
  if (!order) return;
  yield put(notePayment(order.id, 'at the bank'));
  const isExit = (action: Action & { page?: string }) => action.type === leaveBank.type && action.page === page;
  const { exit } = yield race({ exit: take(isExit), confirmation: call(waitForScreen, 'OrderConfirmationScreen') });
  if (exit && exit.state !== 'done') {
    yield put(notePayment(order.id, 'unanswered'));
    yield* waitForScreen('OrderConfirmationScreen');
  }
  yield put(notePayment(order.id, 'done'));
}

function* sendOrder(order: ReturnType<typeof createOrderBody>, seen: RootState) {
  const outcome = yield* runPayment({
    paymentKey: SHOP_ORDER_KEY,
    content: order,
    send: () => cartApi.checkout(order),
    getBankPage: () => undefined, // the order is placed before the user pays on the page
    *refreshAndVerify() {
      const isProcessing = Boolean(yield* call(cartApi.getProcessingOrders));
      yield put(CartActions.checkProcessingOrdersSuccess(isProcessing));
      return isProcessing && seen.cart.hasNoOrders;
    },
  });
  yield* waitForView();
  if (outcome.state !== 'done') {
    yield put(CartActions.checkoutError(outcome.error, outcome.state === 'unanswered'));
    // Prevents a second order until the back end reports that the first one doesn't exist.
    if (outcome.state === 'unanswered') yield put(CartActions.checkProcessingOrdersSuccess('unknown'));
    yield* call(navigate, 'OrderErrorScreen');
    return;
  }
  const { response } = outcome;
  const paymentMethod = getOrderPayment(seen.payment)?.kind;
  const isPaidOnPage = paymentMethod === 'new card' || Boolean(response?.payuResponse?.url3DS);
  const page = response?.payuResponse?.url3DS || response?.payuResponse?.htmlForm;
  if (isPaidOnPage && page) yield runUntilLogOut(() => trackBankPage(page));
  let charge: Order['charge'];
  if (isPaidOnPage) charge = page ? 'pending' : 'not made';
  else if (paymentMethod !== 'cash' && !response) charge = 'pending';
  yield put(CartActions.checkoutSuccess(response, charge));
  yield* call(navigate, isPaidOnPage ? 'NewCardScreen' : 'OrderConfirmationScreen');
  yield* saveCartNote(); // not earlier, because the summary would ask again whom the order is for
}

/** The app stays covered until `cart.order` has an outcome. The result must open right after that, without waiting. */
function* checkout({ agreeTermsAndConditions }: ActionOf<typeof CartActions.checkoutAttempt>) {
  const seen = yield* select((state) => state); // responses to earlier requests may still change it
  yield put(AlertActions.clearAlertMessage()); // it may be about the previous order
  let isVerified = false;
  try {
    const order = createOrderBody(agreeTermsAndConditions, seen);
    isVerified = yield* verifyCart(seen);
    if (isVerified) yield* sendOrder(order, seen);
    else yield put(CartActions.checkoutError(null));
  } catch (error) {
    yield* waitForView();
    yield put(CartActions.checkoutError(toApiError(error), isVerified));
    if (!isVerified) showAlertText('danger', orderTexts.notSent, ...ALERT_SCREENS);
  }
}

export function watchOrderActions() {
  watchLeading(CartActions.checkoutAttempt, checkout, 'session'); // a double tap orders only once
}
