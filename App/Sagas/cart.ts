import { put } from 'redux-saga/effects';
import { voucherFault } from '../Localisation/alertErrors';
import { orderTexts } from '../Localisation/orderTexts';
import { shopTexts as texts } from '../Localisation/shopTexts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { RouteName } from '../Navigation/routeNames';
import { cartApi, createOrderBody } from '../Services/cart';
import { profileService } from '../Services/profile';
import { toApiError } from '../Services/request';
import { CART_IS_FULL, CartActions, type CartResponse, isShopItem, SHOP_ORDER } from '../Store/cart';
import type { CartNote } from '../Store/cartNotes';
import { getChosenPayment } from '../Store/payment';
import { ProfileActions } from '../Store/profile';
import {
  beginPurchase,
  createCartNote,
  getCartNote,
  isForNewContract,
  needsBuyerInput,
  selectCartPurchase,
} from '../Store/purchase';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/slice';
import { showAlert, showAlertText } from './tools/alerts';
import { rememberScreen, waitForScreen } from './tools/currentScreen';
import { call, cancelOn, select, watchLatest, watchLeading } from './tools/effects';
import { syncContractType } from './tools/onboarding';
import { runPayment } from './tools/payments';
import { createRequestSaga } from './tools/requestSaga';
import { clearCartNote, isCartUnchanged, replaceCartContents, saveCartNote, syncCartNote } from './tools/sharedCart';

const { navigate } = rootNavigationService;

/** The cart, if it is the shop's: a Flex plan lies in it too, and is ordered elsewhere. */
function* getShopItems(content: CartResponse, isJustAdded = false) {
  const items = content?.orderItems ?? [];
  const note = yield* syncCartNote(items, isJustAdded);
  return note?.for !== 'Flex' && items.some(isShopItem) ? items : [];
}

function* refreshCart(isJustAdded = false) {
  try {
    const content = yield* call(cartApi.getCart);
    yield put(CartActions.refreshCartSuccess({ orderItems: yield* getShopItems(content, isJustAdded) }));
  } catch (error) {
    yield put(CartActions.refreshCartError(toApiError(error)));
  }
}

/** One worker for all: what was chosen last is what the cart shows. */
const ADD_TO_CART_ACTIONS = [
  CartActions.addToCartAttempt,
  CartActions.addToCartPhoneOnlyAttempt,
  CartActions.addToCartServiceOnlyAttempt,
  CartActions.addToCartSimOnlyAttempt,
  CartActions.addToCartMifiAttempt,
] as const;
type AddToCartAction = ActionOf<(typeof ADD_TO_CART_ACTIONS)[number]>;

interface CartAddition {
  add: () => Promise<CartResponse>;
  note: CartNote;
  /** Where the buyer learns that the cart takes nothing more. */
  screen?: RouteName;
}
const OWN_NUMBER_NOTE: CartNote = { for: 'own number' };

/** As the buyer saw it: what they look at meanwhile doesn't change it. */
function toCartAddition(action: AddToCartAction, state: RootState): CartAddition {
  const { productDetails, flow } = state;
  switch (action.type) {
    case 'ADD_TO_CART_ATTEMPT':
      return {
        add: () => cartApi.addToCart(action.productBundle, state),
        note: {
          ...createCartNote(productDetails.isRequestingNewContractNumber, state),
          isNumberPrepaid: flow.mnpPrepaid,
        },
        screen: 'ProductDetailsScreen',
      };
    case 'ADD_TO_CART_PHONE_ONLY_ATTEMPT':
      return {
        add: () => cartApi.addToCartPhoneOnly(action.skuId),
        note: OWN_NUMBER_NOTE,
        screen: 'ProductDetailsScreen',
      };
    case 'ADD_TO_CART_SERVICE_ONLY_ATTEMPT':
      return {
        add: () => cartApi.addToCartServiceOnly(action.skuId, action.isVetting, state),
        note: createCartNote(action.isVetting, state), // what number comes along is asked later
        screen: 'SubscriptionScreen',
      };
    case 'ADD_TO_CART_SIM_ONLY_ATTEMPT':
      return { add: () => cartApi.addToCartSimOnly(action.skuId, state), note: OWN_NUMBER_NOTE };
    case 'ADD_TO_CART_MIFI_ATTEMPT':
      return { add: () => cartApi.addToCartMifi(action.phoneSkuId, action.serviceSkuId), note: OWN_NUMBER_NOTE };
  }
}

function* addToCart(action: AddToCartAction) {
  const { add, note, screen } = toCartAddition(action, yield* select((state) => state));
  const isStillOnScreen = rememberScreen();
  let isSent = false;
  try {
    const content = yield* replaceCartContents(note, () => {
      isSent = true;
      return add();
    });
    yield put(CartActions.refreshCartSuccess({ orderItems: yield* getShopItems(content, true) }));
  } catch (error) {
    const apiError = toApiError(error);
    const isResponseLost = isSent && apiError.isOutcomeUnknown;
    yield* refreshCart(isResponseLost); // only the back end knows how far it came
    const hasItems = yield* select(({ cart }) => cart.orderItems.length > 0);
    if (!(isResponseLost && hasItems)) {
      yield put(CartActions.addToCartError(apiError));
      if (apiError.code === CART_IS_FULL && screen) yield showAlert('danger', 'alert_cart_full', screen);
      else yield put(CartActions.setCartProps('failedAddition', action));
      if (action.type === CartActions.addToCartMifiAttempt.type)
        yield showAlert('danger', 'alert_error_message', 'MifiScreen');
      return;
    }
  }
  if (isStillOnScreen()) yield* call(navigate, 'ShoppingCartScreen');
}

/** The cart closes at once. Where it couldn't be emptied, the customer learns so on the screen below. */
function* removeFromCart() {
  rootNavigationService.goBack();
  try {
    yield* call(cartApi.removeFromCart);
  } catch (error) {
    yield put(CartActions.refreshCartError(toApiError(error)));
    const screen = rootNavigationService.getCurrentRoute()?.name as RouteName | undefined;
    if (screen) yield showAlert('danger', 'alert_error_message', screen);
  }
  yield put(CartActions.refreshCartAttempt());
}

/** For calls about the present cart, such as a voucher: their answers don't count once another purchase is added. */
const cancelOnAddition = <A>(worker: (action: A) => Generator) =>
  cancelOn(
    ADD_TO_CART_ACTIONS.map(({ type }) => type),
    worker,
  );

/** The price has changed by the customer's own doing: it is the same purchase. */
function* refreshAfterPriceChange() {
  const note = yield* select(getCartNote);
  if (note) yield* saveCartNote({ ...note, look: undefined });
  yield put(CartActions.refreshCartAttempt());
}

function* applyVoucher({ voucherCode }: ActionOf<typeof CartActions.applyVoucherAndRefreshCartAttempt>) {
  try {
    const payload = yield* call(cartApi.applyVoucher, voucherCode);
    yield put(CartActions.applyVoucherAndRefreshCartSuccess(payload, voucherCode));
    yield* refreshAfterPriceChange();
  } catch (error) {
    const apiError = toApiError(error);
    yield put(CartActions.applyVoucherAndRefreshCartError(apiError));
    yield showAlert('danger', voucherFault(apiError.code), 'ShoppingCartScreen');
  }
}

function* deleteVoucher({ voucherCode }: ActionOf<typeof CartActions.deleteVoucherAndRefreshCartAttempt>) {
  try {
    yield put(CartActions.deleteVoucherAndRefreshCartSuccess(yield* call(cartApi.deleteVoucher, voucherCode)));
    yield* refreshAfterPriceChange();
  } catch (error) {
    yield put(CartActions.deleteVoucherAndRefreshCartError(toApiError(error)));
  }
}

/** Screens on which an order may be under way: from these the customer is led to the bank's page and to the outcome. */
const CHECKOUT_SCREENS = [
  'OrderSummaryScreen',
  'CollectShippingAddressScreen',
  'ShoppingCartScreen',
  'EshopDashboardScreen',
  'DashboardScreen',
] as const;

/** Whoever has left the summary learns here that nothing was ordered. */
const OUTSIDE_SUMMARY = CHECKOUT_SCREENS.filter((name) => name !== 'OrderSummaryScreen');

type OrderBody = ReturnType<typeof createOrderBody>;

/** Whether the order would still be sent as it was confirmed, and its customer isn't back in the delivery form. */
function* isOrderUnchanged(order: OrderBody) {
  const state = yield* select((all) => all);
  const isEditingDelivery = state.navigation.currentRoute === 'CollectShippingAddressScreen';
  return (
    !isEditingDelivery &&
    JSON.stringify(createOrderBody(order.agreeTermsAndConditions, selectCartPurchase(state), state)) ===
      JSON.stringify(order)
  );
}

/**
 * Only what the customer sees is ordered, for its contract and on their line, to where and paid as they see it. Whatever
 * else the cart holds by now is shown to them first.
 */
function* verifyShownOrder(state: RootState, order: OrderBody) {
  yield* syncContractType(isForNewContract(selectCartPurchase(state)), true);
  const orderItems = yield* getShopItems(yield* call(cartApi.getCart));
  const isShown =
    !needsBuyerInput(state) && (yield* isCartUnchanged(state.cart.orderItems, state.auth.user, orderItems));
  if (isShown && (yield* isOrderUnchanged(order))) return true;
  yield put(CartActions.refreshCartSuccess({ orderItems }));
  yield isShown
    ? showAlertText('warning', orderTexts.orderChanged, ...CHECKOUT_SCREENS)
    : showAlertText('warning', orderTexts.cartChanged, ...OUTSIDE_SUMMARY);
  return false;
}

/** A new card is entered on the gateway's page, and the bank may ask about a saved one. */
function* checkout({ agreeTermsAndConditions }: ActionOf<typeof CartActions.checkoutAttempt>) {
  const state = yield* select((all) => all); // another line may be chosen before it is sent
  const order = createOrderBody(agreeTermsAndConditions, selectCartPurchase(state), state);
  try {
    if (!(yield* verifyShownOrder(state, order))) return;
  } catch (error) {
    yield put(CartActions.checkoutError(toApiError(error)));
    yield showAlert('danger', 'alert_error_message', ...CHECKOUT_SCREENS);
    return;
  }
  const note = yield* select(getCartNote);
  const outcome = yield* runPayment({
    paymentKey: SHOP_ORDER,
    isSessionOnly: true,
    send: () => cartApi.checkout(order),
    getBankPage: () => undefined, // the order exists before its page comes
    *refreshAndVerify() {
      const isProcessing = Boolean(yield* call(cartApi.getProcessingOrders));
      yield put(CartActions.checkProcessingOrdersSuccess(isProcessing));
      return isProcessing && state.cart.hasNoOrders;
    },
  });
  if (outcome.state !== 'done') {
    yield put(CartActions.checkoutError(outcome.error));
    // There is no second one until the back end says that the first isn't there.
    if (outcome.state === 'unanswered') yield put(CartActions.checkProcessingOrdersSuccess(true));
    yield* waitForScreen(...CHECKOUT_SCREENS);
    yield* call(navigate, 'OrderErrorScreen');
    return;
  }
  const { response } = outcome;
  const paymentMethod = getChosenPayment(state.payment)?.way;
  const isPaidOnPage = paymentMethod === 'new card' || Boolean(response?.payuResponse?.url3DS);
  yield put(CartActions.setCartProps('isChargeOpen', isPaidOnPage || (paymentMethod !== 'cash' && !response)));
  yield put(CartActions.checkoutSuccess(response));
  yield* waitForScreen(...CHECKOUT_SCREENS);
  yield* call(navigate, isPaidOnPage ? 'NewCardScreen' : 'OrderConfirmationScreen');
  yield* clearCartNote(note); // not before: the summary would ask again whom the cart is for
}

function* mifiEntryPoint() {
  beginPurchase('router');
  yield put(CartActions.getMifiDataAttempt());
  yield* call(navigate, 'MifiScreen');
}

/** The router's price for customers of the ORB cable service, or the usual one again. */
function* changeMifiToOrbClient(action: ActionOf<typeof CartActions.changeMifiToOrbClientAttempt>) {
  const { orbCode, orbFirstName, orbLastName, clearMifiOrbData } = action;
  const isStillOnScreen = rememberScreen();
  try {
    if (!clearMifiOrbData) yield* call(cartApi.checkMifiOrb, orbCode, orbFirstName, orbLastName);
    const { continueOnBoardingMifiForORB } = profileService;
    yield* call(continueOnBoardingMifiForORB, orbCode, orbFirstName, orbLastName, clearMifiOrbData);
    yield put(CartActions.getMifiDataSuccess({})); // the former price is gone, even if the new one can't be loaded
    yield put(CartActions.getMifiDataAttempt());
    yield put(ProfileActions.setIsOrbClientMifi(!clearMifiOrbData));
    if (isStillOnScreen()) yield* call(navigate, 'MifiScreen');
    yield showAlertText('success', clearMifiOrbData ? texts.orbOfferOff : texts.orbOfferOn, 'MifiScreen');
  } catch (error) {
    yield put(CartActions.addToCartError(toApiError(error)));
    yield showAlert('danger', 'alert_error_message', 'MifiScreen', 'MifiCollectDataScreen');
  }
}

export function* watchCartActions() {
  yield watchLatest(ADD_TO_CART_ACTIONS, addToCart);
  yield watchLatest(
    CartActions.refreshCartAttempt,
    cancelOnAddition(() => refreshCart()),
  );
  yield watchLatest(CartActions.removeFromCart, removeFromCart);
  yield watchLatest(
    CartActions.getCartActiveOffersAttempt,
    createRequestSaga(
      cartApi.getCartActiveOffers,
      CartActions.getCartActiveOffersSuccess,
      CartActions.getCartActiveOffersError,
    ),
  );
  yield watchLatest(CartActions.applyVoucherAndRefreshCartAttempt, cancelOnAddition(applyVoucher));
  yield watchLatest(CartActions.deleteVoucherAndRefreshCartAttempt, deleteVoucher);
  yield watchLatest(
    CartActions.checkProcessingOrdersAttempt,
    createRequestSaga(cartApi.getProcessingOrders, CartActions.checkProcessingOrdersSuccess, CartActions.checkoutError),
  );
  yield watchLeading(CartActions.checkoutAttempt, checkout, 'session'); // a second press orders nothing twice
  yield watchLatest(CartActions.mifiEntryPoint, mifiEntryPoint);
  yield watchLatest(
    CartActions.getMifiDataAttempt,
    createRequestSaga(
      cartApi.getMifiData,
      CartActions.getMifiDataSuccess,
      CartActions.getMifiDataError,
      showAlert('danger', 'alert_all_data_not_loaded', 'MifiScreen'),
    ),
  );
  yield watchLatest(CartActions.changeMifiToOrbClientAttempt, changeMifiToOrbClient);
}
