import type { Action } from 'redux';
import { put, race, take } from 'redux-saga/effects';
import { orderTexts } from '../Localisation/orderTexts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import { cartApi, createOrderBody } from '../Services/cart';
import { toApiError } from '../Services/http/request';
import { CartActions, type Order, SHOP_ORDER_KEY } from '../Store/cart';
import { getOrderPayment } from '../Store/payment';
import { PaymentLogActions } from '../Store/paymentLog';
import { getCartNote, isForNewContract, needsCartReview, selectCartPurchase } from '../Store/purchase';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/tools/slice';
import { isEqual } from '../Store/tools/structuralSharing';
import { createOrderAlert, waitForScreen } from './tools/currentScreen';
import { call, runUntilLogOut, select, watchLeading } from './tools/effects';
import { isContractTypeCurrent, syncContractType } from './tools/onboarding';
import { runPayment } from './tools/runPayment';
import { clearCartNote, findOrderChange, getShopItems, loadCart } from './tools/sharedCart';

const { navigate } = rootNavigationService;
const { notePayment, leaveBank } = PaymentLogActions;

/** Screens where users may wait for an order. Only from these does the app open the bank's page and the result. */
const CHECKOUT_SCREENS = [
  'OrderSummaryScreen',
  'CollectShippingAddressScreen',
  'ShoppingCartScreen',
  'EshopDashboardScreen',
  'DashboardScreen',
] as const;

/** Screens with an alert if the cart has changed. The summary itself shows that it has, or returns to the cart. */
const CHECKOUT_SCREENS_EXCEPT_SUMMARY = CHECKOUT_SCREENS.filter((name) => name !== 'OrderSummaryScreen');

const showOrderAlert = createOrderAlert(CartActions.checkoutAttempt);

type OrderBody = ReturnType<typeof createOrderBody>;

/** Returns whether the order is still the one that the user confirmed, and they aren't editing the address again. */
const isOrderUnchanged = (order: OrderBody) => (state: RootState) =>
  state.navigation.currentRoute !== 'CollectShippingAddressScreen' &&
  isEqual(createOrderBody(order.agreeTermsAndConditions, state), order);

/** Returns whether the order is still what the user has confirmed. Otherwise shows the current cart and an alert. */
function* verifyOrder(confirmed: RootState, order: OrderBody) {
  const isNewContract = isForNewContract(selectCartPurchase(confirmed));
  const loadItems = function* () {
    yield* syncContractType(isNewContract, true);
    return yield* getShopItems(yield* loadCart(cartApi.getCart));
  };
  const { items, change } = yield* findOrderChange(
    confirmed,
    confirmed.cart.orderItems,
    loadItems,
    // Other offers that the user has opened in the meantime may have changed the type of contract.
    (state) => isOrderUnchanged(order)(state) && isContractTypeCurrent(isNewContract)(state),
  );
  const isCartShown = change !== 'cartChanged' && !needsCartReview(confirmed);
  if (isCartShown && !change) return true;
  const isOnSummary = yield* select(({ navigation }) => navigation.currentRoute === 'OrderSummaryScreen');
  if (items) yield put(CartActions.refreshCartSuccess({ orderItems: items }));
  if (isCartShown) yield showOrderAlert(CHECKOUT_SCREENS, 'warning', orderTexts.orderChanged);
  else if (!isOnSummary)
    yield showOrderAlert(CHECKOUT_SCREENS, 'warning', orderTexts.cartChanged, CHECKOUT_SCREENS_EXCEPT_SUMMARY);
  return false;
}

/**
 * Logs the order as unanswered until it is paid on the bank's page, or its confirmation opens, as it does after this page.
 * If the system or the host closes the app before that, the cart then asks the user to check the payment.
 */
function* trackBankPage(page: string) {
  const order = yield* select(({ payments }) => payments.log.filter(({ what }) => what === SHOP_ORDER_KEY).at(-1));
  if (!order) return;
  yield put(notePayment(order.id, 'unanswered'));
  yield race([
    take((action: Action) => isEqual(action, leaveBank(page, 'done'))),
    call(waitForScreen, 'OrderConfirmationScreen'),
  ]);
  yield put(notePayment(order.id, 'done'));
}

function* checkout({ agreeTermsAndConditions }: ActionOf<typeof CartActions.checkoutAttempt>) {
  const state = yield* select((state) => state); // as confirmed: the user may select another line now
  const order = createOrderBody(agreeTermsAndConditions, state);
  try {
    if (!(yield* verifyOrder(state, order))) {
      yield put(CartActions.checkoutError(null));
      return;
    }
  } catch (error) {
    yield put(CartActions.checkoutError(toApiError(error)));
    yield showOrderAlert(CHECKOUT_SCREENS, 'danger', orderTexts.notSent);
    return;
  }
  const note = yield* select(getCartNote);
  const outcome = yield* runPayment({
    paymentKey: SHOP_ORDER_KEY,
    content: order,
    send: () => cartApi.checkout(order),
    getBankPage: () => undefined, // the order is placed before the user pays on the page
    *refreshAndVerify() {
      const isProcessing = Boolean(yield* call(cartApi.getProcessingOrders));
      yield put(CartActions.checkProcessingOrdersSuccess(isProcessing));
      return isProcessing && state.cart.hasNoOrders;
    },
  });
  if (outcome.state !== 'done') {
    yield put(CartActions.checkoutError(outcome.error, outcome.state === 'unanswered'));
    // Prevents a second order until the back end reports that the first one doesn't exist.
    if (outcome.state === 'unanswered') yield put(CartActions.checkProcessingOrdersSuccess('unknown'));
    yield* waitForScreen(...CHECKOUT_SCREENS);
    yield* call(navigate, 'OrderErrorScreen');
    return;
  }
  const { response } = outcome;
  const paymentMethod = getOrderPayment(state.payment)?.kind;
  const isPaidOnPage = paymentMethod === 'new card' || Boolean(response?.payuResponse?.url3DS);
  const page = response?.payuResponse?.url3DS || response?.payuResponse?.htmlForm;
  if (isPaidOnPage && page) yield runUntilLogOut(() => trackBankPage(page));
  let charge: Order['charge'];
  if (isPaidOnPage) charge = page ? 'pending' : 'not made';
  else if (paymentMethod !== 'cash' && !response) charge = 'pending';
  yield put(CartActions.checkoutSuccess(response, charge));
  yield* waitForScreen(...CHECKOUT_SCREENS);
  yield* call(navigate, isPaidOnPage ? 'NewCardScreen' : 'OrderConfirmationScreen');
  yield* clearCartNote(note); // not earlier, because the summary would ask again whom the order is for
}

export function watchOrderActions() {
  watchLeading(CartActions.checkoutAttempt, checkout, 'session'); // a double tap orders only once
}
