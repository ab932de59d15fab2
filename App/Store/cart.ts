import type { Action } from 'redux';
import { type Product, product, type SkuId } from './catalog';
import { cartFingerprint, getPurchaseFlags, type OrderItem, orderItem } from './orderItems';
import { paymentResult } from './payment';
import { euroServicePlan, type ServicePlan } from './productDetails';
import { purchasePayload } from './purchaseKind';
import { amount, type Infer, list, optional, record, strictList, strictOptional, text } from './tools/schema';
import { type AnyField, errorPayload, noPayload, serverErrorPayload, setField, slice } from './tools/slice';

/** Error code for a cart that accepts no more items. */
export const CART_IS_FULL = 'broadleaf_package_already_exists';

/** An empty cart may have no list. */
export const cartContent = strictOptional(record({ orderItems: strictOptional(strictList(orderItem)) }));
export type CartResponse = Infer<typeof cartContent>;
/** Response to adding an item. Requires the list, because without it the content of the cart is unknown. */
export const filledCart = record({ orderItems: strictList(orderItem) });

export const activeOffers = list(record({ offerCode: optional(text) }));
type ActiveOffers = Infer<typeof activeOffers>;

/** Payment log key. The same for all lines, because the back end keeps one cart per customer. */
export const SHOP_ORDER_KEY = 'order in the shop';

const orderNumber = optional(amount);
/** Nothing is required, because the order has been placed by now, and an error would suggest that it hasn't. */
export const checkoutResponse = strictOptional(
  record({ payuResponse: paymentResult, order: optional(record({ orderNumber })), orderNumber }),
);
export type CheckoutSummary = NonNullable<Infer<typeof checkoutResponse>>;

/** The outcome of an order. Only the checkout changes it. */
export interface Order {
  /** "unanswered": the order may exist. */
  state: 'placed' | 'not sent' | 'unanswered';
  /** Its `payuResponse` contains the pages on which the user pays, if any. */
  checkoutSummary?: CheckoutSummary;
  /** Set if it is paid by card: the charge isn't confirmed yet, or there was no page to enter the card on. */
  charge?: 'pending' | 'not made';
}

/** Why nothing was ordered. Key of a text in `orderTexts`. */
export type OrderWarning = 'cartChanged' | 'notSent';

/** Only the first entry of each list is used: the router and its plan. */
export const routerOffer = record({ products: optional(list(product)), services: optional(list(euroServicePlan)) });
type RouterOffer = Infer<typeof routerOffer>;

export interface ProductBundle {
  phoneSkuId?: SkuId;
  serviceSkuId?: SkuId;
  installmentSkuId?: SkuId;
}
type Flag = boolean | undefined;

export const INITIAL_STATE = {
  orderItems: [] as OrderItem[],
  /** Truthy while an earlier order is being processed, and "unknown" while it may be. Then no other order is sent. */
  processingOrders: false as unknown,
  isCheckingOrders: false,
  /** Whether the last check found no order in progress. An order that appears after it is a new one. */
  hasNoOrders: false,
  /** Whether an order is being sent, also for Flex. In the meantime, a layer covers the whole app. */
  isOrdering: false,
  /** Shown above the order button until the next tap on it, or until the summary reloads the cart. */
  orderWarning: null as OrderWarning | null,
  /** The last order from the shop. */
  order: null as Order | null,
  serverError: null as unknown,
  /** Set while an item is added. */
  loading: false,
  isRefreshing: false,
  /** State of the last request for the cart. Null if it was successful. */
  requestState: null as 'running' | 'failed' | null,
  failedAddition: null as Action | null,
  /**
   * These three describe what the user viewed last, or the cart if it was loaded later. They are for the shop's tab bar.
   * For the content of the cart, use `selectCartPurchase`.
   */
  isPhoneOnly: undefined as Flag,
  isServiceOnly: undefined as Flag,
  isSimOnly: undefined as Flag,
  withInstallments: false,
  loadingVoucher: false,
  voucherCode: null as string | null,
  loadingMifi: false,
  mifiProduct: null as Product | null,
  mifiService: null as ServicePlan | null,
  isMifiFlow: undefined as Flag,
};

const NO_VOUCHER = { loadingVoucher: false, voucherCode: null };
const ADDING = { loading: true, serverError: null };

export const {
  Types: CartTypes,
  Actions: CartActions,
  Selectors,
  reducer: cartReducer,
} = slice('cart', INITIAL_STATE, (on) => ({
  addToCartAttempt: on((productBundle: ProductBundle) => ({ productBundle }), ADDING, 'ADD_TO_CART_ATTEMPT'),
  addToCartPhoneOnlyAttempt: on((skuId: SkuId) => ({ skuId }), ADDING, 'ADD_TO_CART_PHONE_ONLY_ATTEMPT'),
  addToCartServiceOnlyAttempt: on(
    (skuId: SkuId, isVetting: boolean) => ({ skuId, isVetting }),
    ADDING,
    'ADD_TO_CART_SERVICE_ONLY_ATTEMPT',
  ),
  addToCartSimOnlyAttempt: on((skuId: SkuId) => ({ skuId }), ADDING, 'ADD_TO_CART_SIM_ONLY_ATTEMPT'),
  addToCartMifiAttempt: on(
    (phoneSkuId: SkuId, serviceSkuId: SkuId) => ({ phoneSkuId, serviceSkuId }),
    ADDING,
    'ADD_TO_CART_MIFI_ATTEMPT',
  ),
  addToCartError: on(serverErrorPayload, (_, { serverError }) => ({ serverError, loading: false, loadingMifi: false })),

  refreshCartAttempt: on(noPayload, {
    isRefreshing: true,
    requestState: 'running',
    orderWarning: null,
    serverError: null,
  }),
  refreshCartSuccess: on(
    (payload: CartResponse) => ({ payload }),
    (state, { payload }) => {
      const orderItems = payload?.orderItems ?? [];
      const hasOtherItems =
        state.orderItems.length > 0 &&
        orderItems.length > 0 &&
        cartFingerprint(state.orderItems) !== cartFingerprint(orderItems);
      const orderWarning = hasOtherItems ? ('cartChanged' as const) : state.orderWarning;
      const idleState = { isRefreshing: false, requestState: null, loading: false, serverError: null };
      return { orderItems, ...getPurchaseFlags(orderItems), orderWarning, ...idleState };
    },
  ),
  refreshCartError: on(serverErrorPayload, (_, { serverError }) => ({
    serverError,
    isRefreshing: false,
    requestState: 'failed' as const,
  })),
  getCartActiveOffersAttempt: on(noPayload, { isRefreshing: true }),
  getCartActiveOffersSuccess: on(
    (payload: ActiveOffers) => ({ payload }),
    ({ voucherCode, requestState }, { payload: [offer] }) => ({
      voucherCode: voucherCode || offer?.offerCode || null,
      isRefreshing: requestState === 'running',
    }),
  ),
  getCartActiveOffersError: on(serverErrorPayload, ({ requestState }) => ({
    isRefreshing: requestState === 'running',
  })),
  removeFromCart: on((products: object) => ({ products }), { orderItems: [], ...NO_VOUCHER }),

  beginPurchase: on(purchasePayload, (_, { purchase: { kind } }) => ({
    isPhoneOnly: false, // only known once the phone is in the cart
    isServiceOnly: kind === 'plan',
    isSimOnly: kind === 'sim',
    isMifiFlow: kind === 'router',
  })),
  setIsPhoneOnlyFlow: on(
    (isPhoneOnly: Flag) => ({ isPhoneOnly }),
    (_, { isPhoneOnly }) => ({ isPhoneOnly }),
  ),
  setIsServiceOnlyFlow: on(
    (isServiceOnly: Flag) => ({ isServiceOnly }),
    (_, { isServiceOnly }) => ({ isServiceOnly }),
  ),
  setIsSimOnlyFlow: on(
    (isSimOnly: Flag) => ({ isSimOnly }),
    (_, { isSimOnly }) => ({ isSimOnly }),
  ),
  setIsMifiFlow: on(
    (isMifiFlow: Flag) => ({ isMifiFlow }),
    (_, { isMifiFlow }) => ({ isMifiFlow }),
  ),
  setWithInstallmentsFlow: on(
    (withInstallments: boolean) => ({ withInstallments }),
    (_, { withInstallments }) => ({ withInstallments }),
  ),

  checkProcessingOrdersAttempt: on(noPayload, { isCheckingOrders: true, hasNoOrders: false }),
  checkProcessingOrdersSuccess: on(
    (payload: unknown) => ({ payload }),
    (_, { payload }) => ({ processingOrders: payload, hasNoOrders: !payload, isCheckingOrders: false }),
  ),
  checkProcessingOrdersError: on(serverErrorPayload, (_, { serverError }) => ({
    serverError,
    isCheckingOrders: false,
  })),

  beginOrder: on(noPayload, { isOrdering: true, orderWarning: null }),
  checkoutAttempt: on((agreeTermsAndConditions: boolean) => ({ agreeTermsAndConditions }), {
    order: null,
    serverError: null,
  }),
  checkoutSuccess: on(
    (payload: CheckoutSummary = {}, charge?: Order['charge']) => ({ payload, charge }),
    (_, { payload, charge }) => ({
      order: { state: 'placed' as const, checkoutSummary: payload, charge },
      ...NO_VOUCHER,
      serverError: null,
    }),
  ),
  checkoutError: on(
    (serverError: unknown, isUnanswered = false) => ({ serverError, isUnanswered }),
    (_, { serverError, isUnanswered }) => ({
      order: { state: isUnanswered ? ('unanswered' as const) : ('not sent' as const) },
      serverError,
    }),
  ),
  /** Dispatched when the user has paid on the bank's page. */
  confirmCharge: on(noPayload, ({ order }) => ({ order: order && { ...order, charge: undefined } })),

  applyVoucherAndRefreshCartAttempt: on((voucherCode: string) => ({ voucherCode }), { loadingVoucher: true }),
  applyVoucherAndRefreshCartSuccess: on(
    (payload: unknown, voucherCode: string) => ({ payload, voucherCode }),
    (_, { voucherCode }) => ({ voucherCode, loadingVoucher: false }),
  ),
  applyVoucherAndRefreshCartError: on(errorPayload, NO_VOUCHER),
  deleteVoucherAndRefreshCartAttempt: on((voucherCode: string) => ({ voucherCode })),
  deleteVoucherAndRefreshCartSuccess: on((payload: unknown) => ({ payload }), NO_VOUCHER),
  deleteVoucherAndRefreshCartError: on(errorPayload),

  mifiEntryPoint: on(noPayload),
  getMifiDataAttempt: on(noPayload, { loadingMifi: true }),
  getMifiDataSuccess: on(
    (payload: RouterOffer) => ({ payload }),
    (_, { payload }) => ({
      mifiProduct: payload.products?.[0] ?? null,
      mifiService: payload.services?.[0] ?? null,
      loadingMifi: false,
    }),
  ),
  getMifiDataError: on(errorPayload, { loadingMifi: false }),
  changeMifiToOrbClientAttempt: on(
    (orbCode: string | null, orbFirstName: string | null, orbLastName: string | null, clearMifiOrbData: boolean) => ({
      orbCode,
      orbFirstName,
      orbLastName,
      clearMifiOrbData,
    }),
    { loadingMifi: true },
  ),

  setCartProps: on((...[prop, data]: AnyField<typeof INITIAL_STATE>) => ({ prop, data }), setField),
}));

type Root = { cart: typeof INITIAL_STATE };
const selectCheckoutSummary = ({ cart }: Root) => cart.order?.checkoutSummary;

export const CartSelectors = {
  ...Selectors,
  selectCheckoutSummary,
  selectNewCardHtml: (state: Root) => selectCheckoutSummary(state)?.payuResponse?.htmlForm,
  selectNewCardUrl: (state: Root) => selectCheckoutSummary(state)?.payuResponse?.successUrl,
  selectEshop3DS: (state: Root) => selectCheckoutSummary(state)?.payuResponse?.url3DS,
};
