import { put, race, take } from 'redux-saga/effects';
import { getVoucherErrorKey } from '../Localisation/alertErrors';
import { orderTexts } from '../Localisation/orderTexts';
import { shopTexts as texts } from '../Localisation/shopTexts';
import { showAlert, showAlertText } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { RouteName } from '../Navigation/routeNames';
import { cartApi, createOrderBody } from '../Services/cart';
import { toApiError } from '../Services/http/request';
import { profileService } from '../Services/profile';
import { CART_IS_FULL, CartActions, type CartResponse, isShopItem, SHOP_ORDER_KEY } from '../Store/cart';
import type { CartNote } from '../Store/cartNotes';
import { getOrderPayment } from '../Store/payment';
import { ProfileActions } from '../Store/profile';
import {
  beginPurchase,
  createCartNote,
  getCartNote,
  isForNewContract,
  needsCartReview,
  selectCartPurchase,
} from '../Store/purchase';
import { QuoFlexActions } from '../Store/quoFlex';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/tools/slice';
import { rememberScreen, waitForScreen } from './tools/currentScreen';
import { call, cancelOn, select, watchLatest, watchLeading } from './tools/effects';
import { syncContractType } from './tools/onboarding';
import { runPayment } from './tools/payments';
import { createRequestSaga } from './tools/requestSaga';
import {
  changeCart,
  clearCartNote,
  emptyCart,
  isCartUnchanged,
  loadCart,
  reconcileCartNote,
  replaceCartContents,
  saveCartNote,
} from './tools/sharedCart';

const { navigate } = rootNavigationService;

/** Returns the items if they are from the shop. The cart may also contain a Flex plan, which has its own checkout. */
function* getShopItems(content: CartResponse) {
  const items = content?.orderItems ?? [];
  const note = yield* reconcileCartNote(items);
  return note?.for !== 'Flex' && items.some(isShopItem) ? items : [];
}

function* refreshCart() {
  try {
    const content = yield* loadCart(cartApi.getCart);
    yield put(CartActions.refreshCartSuccess({ orderItems: yield* getShopItems(content) }));
  } catch (error) {
    yield put(CartActions.refreshCartError(toApiError(error)));
  }
}

/** While something is added, its response will contain the cart. Another one could arrive later, but be older. */
function* refreshCartUnlessAdding() {
  if (!(yield* select(({ cart }) => cart.loading))) yield* refreshCart();
}

/** Handled by one watcher, so that the cart contains what was added last. */
const ADD_TO_CART_ACTIONS = [
  CartActions.addToCartAttempt,
  CartActions.addToCartPhoneOnlyAttempt,
  CartActions.addToCartServiceOnlyAttempt,
  CartActions.addToCartSimOnlyAttempt,
  CartActions.addToCartMifiAttempt,
] as const;
type AddToCartAction = ActionOf<(typeof ADD_TO_CART_ACTIONS)[number]>;

interface CartAddition {
  sendRequest: () => Promise<CartResponse>;
  note: CartNote;
  /** Screen that shows an alert if the cart is full. */
  screen?: RouteName;
}
const OWN_NUMBER_NOTE: CartNote = { for: 'own number' };

/** Returns the request and the note for a purchase. `state` is the one at the time of the tap. */
function toCartAddition(action: AddToCartAction, state: RootState): CartAddition {
  const { productDetails, flow } = state;
  switch (action.type) {
    case 'ADD_TO_CART_ATTEMPT':
      return {
        sendRequest: () => cartApi.addToCart(action.productBundle, state),
        note: {
          ...createCartNote(productDetails.isRequestingNewContractNumber, state),
          isNumberPrepaid: flow.mnpPrepaid,
        },
        screen: 'ProductDetailsScreen',
      };
    case 'ADD_TO_CART_PHONE_ONLY_ATTEMPT':
      return {
        sendRequest: () => cartApi.addToCartPhoneOnly(action.skuId),
        note: OWN_NUMBER_NOTE,
        screen: 'ProductDetailsScreen',
      };
    case 'ADD_TO_CART_SERVICE_ONLY_ATTEMPT':
      return {
        sendRequest: () => cartApi.addToCartServiceOnly(action.skuId, action.isVetting, state),
        note: createCartNote(action.isVetting, state), // the user chooses the number later
        screen: 'SubscriptionScreen',
      };
    case 'ADD_TO_CART_SIM_ONLY_ATTEMPT':
      return { sendRequest: () => cartApi.addToCartSimOnly(action.skuId, state), note: OWN_NUMBER_NOTE };
    case 'ADD_TO_CART_MIFI_ATTEMPT':
      return {
        sendRequest: () => cartApi.addToCartMifi(action.phoneSkuId, action.serviceSkuId),
        note: OWN_NUMBER_NOTE,
      };
  }
}

function* addToCart(action: AddToCartAction) {
  const { sendRequest, note, screen } = toCartAddition(action, yield* select((state) => state));
  const isStillOnScreen = rememberScreen();
  try {
    const content = yield* replaceCartContents(note, sendRequest);
    yield put(CartActions.refreshCartSuccess({ orderItems: yield* getShopItems(content) }));
  } catch (error) {
    const apiError = toApiError(error);
    yield* refreshCart(); // the previous purchase may still be in the cart
    yield put(CartActions.addToCartError(apiError));
    if (apiError.code === CART_IS_FULL && screen) showAlert('danger', 'alert_cart_full', screen);
    else yield put(CartActions.setCartProps('failedAddition', action));
    if (action.type === CartActions.addToCartMifiAttempt.type) showAlert('danger', 'alert_error_message', 'MifiScreen');
    return;
  }
  if (isStillOnScreen()) yield* call(navigate, 'ShoppingCartScreen');
}

/** Closes the cart at once. If it can't be emptied, the previous screen shows an alert. */
function* removeFromCart() {
  rootNavigationService.goBack();
  try {
    yield* emptyCart();
  } catch (error) {
    yield put(CartActions.refreshCartError(toApiError(error)));
    const screen = rootNavigationService.getCurrentRoute()?.name as RouteName | undefined;
    if (screen) showAlert('danger', 'alert_error_message', screen);
  }
  yield put(CartActions.refreshCartAttempt());
}

const ADDITIONS = ADD_TO_CART_ACTIONS.map(({ type }) => type as string);
/** Actions that replace what is in the cart. */
export const CART_REPLACEMENTS = [
  ...ADDITIONS,
  CartActions.removeFromCart.type,
  QuoFlexActions.addToCartFlexAttempt.type,
];

/** Cancels a request about the current cart, such as a voucher, when the cart is emptied or ordered. */
const cancelWithCart = <A>(worker: (action: A) => Generator) =>
  cancelOn([...CART_REPLACEMENTS, CartActions.checkoutSuccess.type], worker);

/** Reloads the cart after a voucher has changed its price. The note is kept, because it is still the same purchase. */
function* refreshAfterPriceChange() {
  const note = yield* select(getCartNote);
  if (note) yield* saveCartNote({ ...note, look: undefined });
  yield put(CartActions.refreshCartAttempt());
}

function* applyVoucher({ voucherCode }: ActionOf<typeof CartActions.applyVoucherAndRefreshCartAttempt>) {
  try {
    const payload = yield* changeCart(() => cartApi.applyVoucher(voucherCode));
    yield put(CartActions.applyVoucherAndRefreshCartSuccess(payload, voucherCode));
    yield* refreshAfterPriceChange();
  } catch (error) {
    const apiError = toApiError(error);
    yield put(CartActions.applyVoucherAndRefreshCartError(apiError));
    showAlert('danger', getVoucherErrorKey(apiError.code), 'ShoppingCartScreen');
  }
}

function* deleteVoucher({ voucherCode }: ActionOf<typeof CartActions.deleteVoucherAndRefreshCartAttempt>) {
  try {
    yield put(
      CartActions.deleteVoucherAndRefreshCartSuccess(yield* changeCart(() => cartApi.deleteVoucher(voucherCode))),
    );
    yield* refreshAfterPriceChange();
  } catch (error) {
    yield put(CartActions.deleteVoucherAndRefreshCartError(toApiError(error)));
  }
}

/** Screens where users may wait for an order. Only from these does the app open the bank's page and the result. */
const CHECKOUT_SCREENS = [
  'OrderSummaryScreen',
  'CollectShippingAddressScreen',
  'ShoppingCartScreen',
  'EshopDashboardScreen',
  'DashboardScreen',
] as const;

/** The summary shows without an alert that the cart has changed. */
const CHECKOUT_SCREENS_EXCEPT_SUMMARY = CHECKOUT_SCREENS.filter((name) => name !== 'OrderSummaryScreen');

type OrderBody = ReturnType<typeof createOrderBody>;

/** Returns whether the order is still the one that the user confirmed, and they aren't editing the address again. */
function* isOrderUnchanged(order: OrderBody) {
  const state = yield* select((state) => state);
  const isEditingDelivery = state.navigation.currentRoute === 'CollectShippingAddressScreen';
  return (
    !isEditingDelivery &&
    JSON.stringify(createOrderBody(order.agreeTermsAndConditions, selectCartPurchase(state), state)) ===
      JSON.stringify(order)
  );
}

/**
 * Returns whether the order is still what the user sees: the items, contract, line, delivery and payment. Otherwise shows
 * the new content of the cart.
 */
function* verifyShownOrder(state: RootState, order: OrderBody): Generator<unknown, boolean> {
  yield* syncContractType(isForNewContract(selectCartPurchase(state)), true);
  const orderItems = yield* getShopItems(yield* loadCart(cartApi.getCart));
  const isAsShown =
    !needsCartReview(state) && (yield* isCartUnchanged(state.cart.orderItems, state.auth.user, orderItems));
  if (isAsShown && (yield* isOrderUnchanged(order))) return true;
  yield put(CartActions.refreshCartSuccess({ orderItems }));
  if (isAsShown) showAlertText('warning', orderTexts.orderChanged, ...CHECKOUT_SCREENS);
  else showAlertText('warning', orderTexts.cartChanged, ...CHECKOUT_SCREENS_EXCEPT_SUMMARY);
  return false;
}

function* checkout({ agreeTermsAndConditions }: ActionOf<typeof CartActions.checkoutAttempt>) {
  const state = yield* select((state) => state); // as confirmed: the user may select another line now
  const order = createOrderBody(agreeTermsAndConditions, selectCartPurchase(state), state);
  try {
    const { isAsShown, replacement } = yield race({
      isAsShown: call(verifyShownOrder, state, order),
      replacement: take(CART_REPLACEMENTS),
    });
    if (replacement) showAlertText('warning', orderTexts.cartChanged, ...CHECKOUT_SCREENS_EXCEPT_SUMMARY);
    if (!isAsShown) {
      yield put(CartActions.checkoutError(null));
      return;
    }
  } catch (error) {
    yield put(CartActions.checkoutError(toApiError(error)));
    showAlert('danger', 'alert_error_message', ...CHECKOUT_SCREENS);
    return;
  }
  const note = yield* select(getCartNote);
  const outcome = yield* runPayment({
    paymentKey: SHOP_ORDER_KEY,
    content: order,
    isSessionOnly: true,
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
    if (outcome.state === 'unanswered') yield put(CartActions.checkProcessingOrdersSuccess(true));
    yield* waitForScreen(...CHECKOUT_SCREENS);
    yield* call(navigate, 'OrderErrorScreen');
    return;
  }
  const { response } = outcome;
  const paymentMethod = getOrderPayment(state.payment)?.kind;
  const isPaidOnPage = paymentMethod === 'new card' || Boolean(response?.payuResponse?.url3DS);
  yield put(CartActions.checkoutSuccess(response, isPaidOnPage || (paymentMethod !== 'cash' && !response)));
  yield* waitForScreen(...CHECKOUT_SCREENS);
  yield* call(navigate, isPaidOnPage ? 'NewCardScreen' : 'OrderConfirmationScreen');
  yield* clearCartNote(note); // not earlier, because the summary would ask again whom the order is for
}

function* mifiEntryPoint() {
  beginPurchase('router');
  yield put(CartActions.getMifiDataAttempt());
  yield* call(navigate, 'MifiScreen');
}

/** Applies the router's price for ORB customers, or the regular one again. */
function* changeMifiToOrbClient(action: ActionOf<typeof CartActions.changeMifiToOrbClientAttempt>) {
  const { orbCode, orbFirstName, orbLastName, clearMifiOrbData } = action;
  const isStillOnScreen = rememberScreen();
  try {
    if (!clearMifiOrbData) yield* call(cartApi.checkMifiOrb, orbCode, orbFirstName, orbLastName);
    const { continueOnBoardingMifiForORB } = profileService;
    yield* call(continueOnBoardingMifiForORB, orbCode, orbFirstName, orbLastName, clearMifiOrbData);
    yield put(CartActions.getMifiDataSuccess({})); // removes the old price, even if the new one can't be loaded
    yield put(CartActions.getMifiDataAttempt());
    yield put(ProfileActions.setIsOrbClientMifi(!clearMifiOrbData));
    if (isStillOnScreen()) yield* call(navigate, 'MifiScreen');
    showAlertText('success', clearMifiOrbData ? texts.orbOfferOff : texts.orbOfferOn, 'MifiScreen');
  } catch (error) {
    yield put(CartActions.addToCartError(toApiError(error)));
    showAlert('danger', 'alert_error_message', 'MifiScreen', 'MifiCollectDataScreen');
  }
}

export function watchCartActions() {
  watchLatest(ADD_TO_CART_ACTIONS, addToCart);
  watchLatest(CartActions.refreshCartAttempt, cancelOn(ADDITIONS, refreshCartUnlessAdding));
  watchLatest(CartActions.removeFromCart, removeFromCart);
  watchLatest(
    CartActions.getCartActiveOffersAttempt,
    cancelWithCart(
      createRequestSaga(
        cartApi.getCartActiveOffers,
        CartActions.getCartActiveOffersSuccess,
        CartActions.getCartActiveOffersError,
      ),
    ),
  );
  watchLatest(CartActions.applyVoucherAndRefreshCartAttempt, cancelWithCart(applyVoucher));
  watchLatest(CartActions.deleteVoucherAndRefreshCartAttempt, cancelWithCart(deleteVoucher));
  watchLatest(
    CartActions.checkProcessingOrdersAttempt,
    createRequestSaga(
      cartApi.getProcessingOrders,
      CartActions.checkProcessingOrdersSuccess,
      CartActions.checkProcessingOrdersError,
    ),
  );
  watchLeading(CartActions.checkoutAttempt, checkout, 'session'); // a double tap orders only once
  watchLatest(CartActions.mifiEntryPoint, mifiEntryPoint);
  watchLatest(
    CartActions.getMifiDataAttempt,
    createRequestSaga(cartApi.getMifiData, CartActions.getMifiDataSuccess, CartActions.getMifiDataError, () =>
      showAlert('danger', 'alert_all_data_not_loaded', 'MifiScreen'),
    ),
  );
  watchLatest(CartActions.changeMifiToOrbClientAttempt, changeMifiToOrbClient);
}
