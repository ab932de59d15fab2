import type { Action } from 'redux';
import { put, race, take } from 'redux-saga/effects';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { cartApi, createOrderBody } from '../Services/cart';
import { CartActions, type Order, SHOP_ORDER_KEY } from '../Store/cart';
import { getOrderPayment } from '../Store/payment';
import { PaymentLogActions } from '../Store/paymentLog';
import { isForNewContract, selectCartPurchase } from '../Store/purchase';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/tools/slice';
import { waitForScreen, waitForView } from './tools/currentScreen';
import { call, runUntilLogOut, select, watchEvery } from './tools/effects';
import { syncContractType } from './tools/onboarding';
import { createOrderSaga } from './tools/orderSaga';
import { runPayment } from './tools/runPayment';
import { getShopItems, loadCart, saveCartNote } from './tools/sharedCart';

const { navigate } = rootNavigationService;
const { notePayment, leaveBank } = PaymentLogActions;

/**
 * Logs that the bank's page is open until the order is paid there, or its confirmation opens, as it does after this page. If
 * the system or the host closes the app before that, the cart then asks the user to check the payment.
 */
function* trackBankPage(page: string) {
  const order = yield* select(({ paymentLog }) =>
    paymentLog.log.findLast(({ paymentKey }) => paymentKey === SHOP_ORDER_KEY),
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

function* sendOrder({ agreeTermsAndConditions }: ActionOf<typeof CartActions.checkoutAttempt>, seen: RootState) {
  const order = createOrderBody(agreeTermsAndConditions, seen);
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

const orderShopItems = createOrderSaga({
  selectItems: ({ cart }) => cart.orderItems,
  *loadItems(seen) {
    yield* syncContractType(isForNewContract(selectCartPurchase(seen)), true);
    return yield* getShopItems(yield* loadCart(cartApi.getCart));
  },
  storeItems: (orderItems) => CartActions.refreshCartSuccess({ orderItems }),
  send: sendOrder,
});

export function watchOrderActions() {
  watchEvery(CartActions.checkoutAttempt, orderShopItems, 'session');
}
