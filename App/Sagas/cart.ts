import { put } from 'redux-saga/effects';
import { getVoucherErrorKey } from '../Localisation/alertErrors';
import { shopTexts as texts } from '../Localisation/shopTexts';
import { showAlert, showAlertText } from '../Navigation/alerts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { AlertRoute } from '../Navigation/routeNames';
import { cartApi } from '../Services/cart';
import { toApiError } from '../Services/http/request';
import { profileService } from '../Services/profile';
import { CART_IS_FULL, CartActions, type CartResponse } from '../Store/cart';
import type { CartNote } from '../Store/cartNotes';
import { namesFingerprint } from '../Store/orderItems';
import { ProfileActions } from '../Store/profile';
import { beginPurchase, createCartNote, getCartNote } from '../Store/purchase';
import type { RootState } from '../Store/reducers';
import type { ActionOf } from '../Store/tools/slice';
import { rememberScreen } from './tools/currentScreen';
import { call, cancelOn, select, watchLatest } from './tools/effects';
import { createRequestSaga } from './tools/requestSaga';
import {
  CART_REPLACEMENTS,
  changeCart,
  emptyCart,
  getShopItems,
  loadCart,
  REPLACED,
  replaceCartContents,
  SHOP_ADDITION_TYPES,
  SHOP_ADDITIONS,
  saveCartNote,
} from './tools/sharedCart';

const { navigate } = rootNavigationService;

function* refreshCart(isSilent = false) {
  try {
    const content = yield* loadCart(() => cartApi.getCart(isSilent));
    yield put(CartActions.refreshCartSuccess({ orderItems: yield* getShopItems(content) }));
  } catch (error) {
    yield put(CartActions.refreshCartError(toApiError(error)));
  }
}

/** Does nothing while something is being added, because the response to that request contains the new cart. */
function* refreshCartUnlessAdding() {
  if (!(yield* select(({ cart }) => cart.loading))) yield* refreshCart();
}

type AddToCartAction = ActionOf<(typeof SHOP_ADDITIONS)[number]>;

interface CartAddition {
  sendRequest: () => Promise<CartResponse>;
  note: CartNote;
  /** Screen that shows an alert if the cart is full. */
  screen?: AlertRoute;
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
    yield* refreshCart(true); // the previous purchase may still be in the cart
    if (error === REPLACED) return;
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
    const screen = rootNavigationService.getCurrentRoute()?.name as AlertRoute | undefined;
    if (screen) showAlert('danger', 'alert_error_message', screen);
  }
  yield put(CartActions.refreshCartAttempt());
}

/** Reloads the cart after a voucher has changed its price. The note is kept, because it is still the same purchase. */
function* refreshAfterPriceChange() {
  const { note, items } = yield* select((state) => ({ note: getCartNote(state), items: state.cart.orderItems }));
  if (note) yield* saveCartNote({ ...note, look: namesFingerprint(items) });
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
  watchLatest(SHOP_ADDITIONS, addToCart);
  watchLatest(CartActions.refreshCartAttempt, cancelOn(SHOP_ADDITION_TYPES, refreshCartUnlessAdding));
  watchLatest(CartActions.removeFromCart, removeFromCart);
  watchLatest(
    CartActions.getCartActiveOffersAttempt,
    cancelOn(
      CART_REPLACEMENTS,
      createRequestSaga(
        cartApi.getCartActiveOffers,
        CartActions.getCartActiveOffersSuccess,
        CartActions.getCartActiveOffersError,
      ),
    ),
  );
  watchLatest(CartActions.applyVoucherAndRefreshCartAttempt, cancelOn(CART_REPLACEMENTS, applyVoucher));
  watchLatest(CartActions.deleteVoucherAndRefreshCartAttempt, cancelOn(CART_REPLACEMENTS, deleteVoucher));
  watchLatest(
    CartActions.checkProcessingOrdersAttempt,
    createRequestSaga(
      cartApi.getProcessingOrders,
      CartActions.checkProcessingOrdersSuccess,
      CartActions.checkProcessingOrdersError,
    ),
  );
  watchLatest(CartActions.mifiEntryPoint, mifiEntryPoint);
  watchLatest(
    CartActions.getMifiDataAttempt,
    createRequestSaga(cartApi.getMifiData, CartActions.getMifiDataSuccess, CartActions.getMifiDataError, () =>
      showAlert('danger', 'alert_all_data_not_loaded', 'MifiScreen'),
    ),
  );
  watchLatest(CartActions.changeMifiToOrbClientAttempt, changeMifiToOrbClient);
}
