import { put } from 'redux-saga/effects';
import { voucherFault } from '../Localisation/alertErrors';
import { shopTexts as texts } from '../Localisation/shopTexts';
import { rootNavigationService } from '../Navigation/rootNavigationService';
import type { RouteName } from '../Navigation/routeNames';
import { cartApi } from '../Services/cart';
import { profileService } from '../Services/profile';
import { failureOf } from '../Services/request';
import { AlertActions } from '../Store/alert';
import { CART_IS_FULL, CartActions, type CartContent, purchaseIn } from '../Store/cart';
import { chosenPayment } from '../Store/payment';
import { ProductDetailsActions } from '../Store/productDetails';
import { ProfileActions } from '../Store/profile';
import type { ActionOf } from '../Store/slice';
import { asks } from './tools/asks';
import { banner } from './tools/banner';
import { call, latest, leading, select, until } from './tools/effects';
import { fromHere, untilOn } from './tools/here';

const { navigate } = rootNavigationService;
const on = CartActions;

/** The router's page leaves its mark on the purchase even if nothing is bought there: what the cart holds says better. */
function* storeCart(content: CartContent) {
  yield put(on.refreshCartSuccess(content));
  const purchase = purchaseIn(content?.orderItems ?? []);
  if (purchase) yield put(on.setIsMifiFlow(purchase.kind === 'router'));
}

function* refreshCart() {
  try {
    yield* storeCart(yield* call(cartApi.getCart));
  } catch (error) {
    yield put(on.refreshCartError(failureOf(error)));
  }
}

type Kind = 'isPhoneOnly' | 'isServiceOnly' | 'isSimOnly' | 'isMifiFlow';

interface Order {
  add: () => Promise<CartContent>;
  /** What is bought; none of them for a phone with its plan. */
  kind?: Kind;
  /** Where a refusal is told. */
  screen?: RouteName;
}

type Addition = ActionOf<
  (typeof CartActions)[
    | 'addToCartAttempt'
    | 'addToCartPhoneOnlyAttempt'
    | 'addToCartServiceOnlyAttempt'
    | 'addToCartSimOnlyAttempt'
    | 'addToCartMifiAttempt']
>;

function orderOf(action: Addition): Order {
  switch (action.type) {
    case 'ADD_TO_CART_ATTEMPT':
      return { add: () => cartApi.addToCart(action.productBundle), screen: 'ProductDetailsScreen' };
    case 'ADD_TO_CART_PHONE_ONLY_ATTEMPT':
      return {
        add: () => cartApi.addToCartPhoneOnly(action.skuId),
        kind: 'isPhoneOnly',
        screen: 'ProductDetailsScreen',
      };
    case 'ADD_TO_CART_SERVICE_ONLY_ATTEMPT':
      return {
        add: () => cartApi.addToCartServiceOnly(action.skuId, action.isVetting),
        kind: 'isServiceOnly',
        screen: 'SubscriptionScreen',
      };
    case 'ADD_TO_CART_SIM_ONLY_ATTEMPT':
      return { add: () => cartApi.addToCartSimOnly(action.skuId), kind: 'isSimOnly' };
    case 'ADD_TO_CART_MIFI_ATTEMPT':
      return {
        add: () => cartApi.addToCartMifi(action.phoneSkuId, action.serviceSkuId),
        kind: 'isMifiFlow',
        screen: 'MifiScreen',
      };
  }
}

/** The cart holds one purchase: the former one goes first, and its voucher with it. */
function* addToCart(action: Addition) {
  const { add, kind, screen } = orderOf(action);
  const isHere = fromHere();
  const isForNewNumber = yield* select(({ productDetails }) => !!productDetails.isRequestingNewContractNumber);
  const isNumberPrepaid = yield* select(({ flow }) => flow.mnpPrepaid);
  try {
    yield* call(cartApi.removeFromCart);
    yield put(on.setCartProps('orderItems', []));
    yield put(on.setCartProps('voucherCode', null));
    yield put(on.setCartProps('loadingVoucher', false));
    yield put(on.refreshCartSuccess(yield* call(add)));
    yield put(on.setCartProps('isForNewNumber', isForNewNumber));
    yield put(on.setCartProps('isNumberPrepaid', isNumberPrepaid));
    yield put(on.setIsPhoneOnlyFlow(kind === 'isPhoneOnly'));
    yield put(on.setIsServiceOnlyFlow(kind === 'isServiceOnly'));
    yield put(on.setIsSimOnlyFlow(kind === 'isSimOnly'));
    yield put(on.setIsMifiFlow(kind === 'isMifiFlow'));
    if (isHere()) yield* call(navigate, 'ShoppingCartScreen');
  } catch (error) {
    const failure = failureOf(error);
    yield* refreshCart(); // only the back end knows how far it came
    yield put(on.addToCartError(failure));
    if (!screen) return;
    if (kind === 'isMifiFlow') yield banner('danger', 'alert_error_message', screen);
    else if (failure.code === CART_IS_FULL) yield banner('danger', 'alert_cart_full', screen);
  }
}

/** The cart closes at once. Where it couldn't be emptied, the customer learns so on the screen below. */
function* removeFromCart() {
  rootNavigationService.goBack();
  try {
    yield* call(cartApi.removeFromCart);
  } catch (error) {
    yield put(on.refreshCartError(failureOf(error)));
    const screen = rootNavigationService.getCurrentRoute()?.name as RouteName | undefined;
    if (screen) yield banner('danger', 'alert_error_message', screen);
  }
  yield put(on.refreshCartAttempt());
}

/** One worker for all: what was chosen last is what the cart shows. */
const ADDITIONS = [
  on.addToCartAttempt,
  on.addToCartPhoneOnlyAttempt,
  on.addToCartServiceOnlyAttempt,
  on.addToCartSimOnlyAttempt,
  on.addToCartMifiAttempt,
];

/** What the cart held, and a voucher typed for it, are those of another purchase then. */
const untilAddition = <A>(worker: (action: A) => Generator) =>
  until(
    ADDITIONS.map(({ type }) => type),
    worker,
  );

function* applyVoucher({ voucherCode }: ActionOf<typeof on.applyVoucherAndRefreshCartAttempt>) {
  try {
    const payload = yield* call(cartApi.applyVoucher, voucherCode);
    yield put(on.applyVoucherAndRefreshCartSuccess(payload, voucherCode));
    yield put(on.refreshCartAttempt());
  } catch (error) {
    const failure = failureOf(error);
    yield put(on.applyVoucherAndRefreshCartError(failure));
    yield banner('danger', voucherFault(failure.code), 'ShoppingCartScreen');
  }
}

function* deleteVoucher({ voucherCode }: ActionOf<typeof on.deleteVoucherAndRefreshCartAttempt>) {
  try {
    yield put(on.deleteVoucherAndRefreshCartSuccess(yield* call(cartApi.deleteVoucher, voucherCode)));
    yield put(on.refreshCartAttempt());
  } catch (error) {
    yield put(on.deleteVoucherAndRefreshCartError(failureOf(error)));
  }
}

/** What has become of an order is told here. The summary forgets the bank's page when it opens: not only there. */
const ORDERED_FROM = [
  'OrderSummaryScreen',
  'CollectShippingAddressScreen',
  'ShoppingCartScreen',
  'EshopDashboardScreen',
  'DashboardScreen',
] as const;

/** A new card is entered on the gateway's page, and the bank may ask about a saved one. */
function* checkout({ agreeTermsAndConditions }: ActionOf<typeof on.checkoutAttempt>) {
  const payment = chosenPayment(yield* select((state) => state.payment));
  try {
    const answer = yield* call(cartApi.checkout, agreeTermsAndConditions);
    yield put(on.checkoutSuccess(answer));
    const isPaidOnPage = payment?.way === 'new card' || answer?.payuResponse?.url3DS;
    yield* untilOn(...ORDERED_FROM);
    yield* call(navigate, isPaidOnPage ? 'NewCardScreen' : 'OrderConfirmationScreen');
  } catch (error) {
    const failure = failureOf(error);
    yield put(on.checkoutError(failure));
    // The order may exist: there is no second one until the back end says that the first isn't there.
    if (failure.isOutcomeUnknown) yield put(on.checkProcessingOrdersSuccess(true));
    yield* untilOn(...ORDERED_FROM);
    yield* call(navigate, 'OrderErrorScreen');
  }
}

function* mifiEntryPoint() {
  yield put(ProductDetailsActions.setIsRequestingNewContractNumber(false));
  yield put(on.setIsMifiFlow(true));
  yield put(on.getMifiDataAttempt());
  yield* call(navigate, 'MifiScreen');
}

/** The router's price for customers of the ORB cable service, or the usual one again. */
function* changeMifiToOrbClient(action: ActionOf<typeof on.changeMifiToOrbClientAttempt>) {
  const { orbCode, orbFirstName, orbLastName, clearMifiOrbData } = action;
  const isHere = fromHere();
  try {
    if (!clearMifiOrbData) yield* call(cartApi.checkMifiOrb, orbCode, orbFirstName, orbLastName);
    const { continueOnBoardingMifiForORB } = profileService;
    yield* call(continueOnBoardingMifiForORB, orbCode, orbFirstName, orbLastName, clearMifiOrbData);
    yield put(on.getMifiDataSuccess({})); // the former price is gone, even if the new one can't be loaded
    yield put(on.getMifiDataAttempt());
    yield put(ProfileActions.setIsOrbClientMifi(!clearMifiOrbData));
    if (isHere()) yield* call(navigate, 'MifiScreen');
    const messageLabel = clearMifiOrbData ? texts.orbOfferOff : texts.orbOfferOn;
    yield put(AlertActions.showAlertMessage({ type: 'success', messageLabel, allowedRoutes: ['MifiScreen'] }));
  } catch (error) {
    yield put(on.addToCartError(failureOf(error)));
    yield banner('danger', 'alert_error_message', 'MifiScreen', 'MifiCollectDataScreen');
  }
}

export function* watchCartActions() {
  yield latest(ADDITIONS, addToCart);
  yield latest(on.refreshCartAttempt, untilAddition(refreshCart));
  yield latest(on.removeFromCart, removeFromCart);
  yield latest(
    on.getCartActiveOffersAttempt,
    asks(cartApi.getCartActiveOffers, on.getCartActiveOffersSuccess, on.getCartActiveOffersError),
  );
  yield latest(on.applyVoucherAndRefreshCartAttempt, untilAddition(applyVoucher));
  yield latest(on.deleteVoucherAndRefreshCartAttempt, deleteVoucher);
  yield latest(
    on.checkProcessingOrdersAttempt,
    asks(cartApi.getProcessingOrders, on.checkProcessingOrdersSuccess, on.checkoutError),
  );
  yield leading(on.checkoutAttempt, checkout, 'session'); // a second press orders nothing twice
  yield latest(on.mifiEntryPoint, mifiEntryPoint);
  yield latest(
    on.getMifiDataAttempt,
    asks(
      cartApi.getMifiData,
      on.getMifiDataSuccess,
      on.getMifiDataError,
      banner('danger', 'alert_all_data_not_loaded', 'MifiScreen'),
    ),
  );
  yield latest(on.changeMifiToOrbClientAttempt, changeMifiToOrbClient);
}
