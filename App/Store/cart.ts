import type { Action } from 'redux';
import { type Product, priceWithOptionalCurrency, product, type SkuId } from './catalog';
import { paymentResult } from './payment';
import { euroServicePlan, type ServicePlan } from './productDetails';
import { amount, type Infer, list, optional, parseAmount, record, strictList, strictOptional, text } from './schema';
import { type AnyField, noPayload, setField, slice } from './slice';

/** What an order item is, by its `category`. */
export const ORDER_ITEM_CATEGORIES = {
  mifi: 'produseMifi',
  phone: 'telefoane',
  pricePlan: 'serviciiDigital',
  /** Of the second catalogue of plans. */
  pricePlan2: 'serviciiCatamaran',
  pricePlanMifi: 'serviciiMifi',
  sim: 'sim',
  /** What a phone costs each month. */
  installment: 'rata',
};
/** The back end's code for a cart that takes nothing more. */
export const CART_IS_FULL = 'broadleaf_package_already_exists';

const { phone, pricePlan, pricePlan2, sim } = ORDER_ITEM_CATEGORIES;

const orderItem = record({
  category: text,
  name: optional(text),
  /** Phones alone have this and the next three. */
  manufacturer: optional(text),
  ram: optional(amount),
  storage: optional(amount),
  color: optional(text),
  title: optional(text),
  primaryMedia: optional(record({ url: optional(text) })),
  /** For a plan, what it costs each month. */
  salePrice: optional(priceWithOptionalCurrency),
  /** Paid with the order. */
  totalPrice: optional(priceWithOptionalCurrency),
});
export type OrderItem = Infer<typeof orderItem>;

/** A Flex plan lies in the same cart, and is ordered on screens of its own. */
export const isShopItem = ({ category }: OrderItem) => Object.values(ORDER_ITEM_CATEGORIES).includes(category);

export const findItemByCategory = (items: OrderItem[], category: string) =>
  items.find((item) => item.category === category);

export interface Purchase {
  kind: 'phone' | 'router' | 'plan' | 'sim';
  item: OrderItem;
  /** Sold with the phone or the router. */
  plan?: OrderItem;
  installment?: OrderItem;
}

/** The one purchase that the cart holds, as its items say it: the flags may still tell of another one. */
export function getPurchase(items: OrderItem[]): Purchase | undefined {
  const find = (category: string) => findItemByCategory(items, category);
  const router = find(ORDER_ITEM_CATEGORIES.mifi);
  if (router) return { kind: 'router', item: router, plan: find(ORDER_ITEM_CATEGORIES.pricePlanMifi) };
  const item = find(phone);
  if (item) {
    const installment = find(ORDER_ITEM_CATEGORIES.installment);
    return { kind: 'phone', item, plan: find(pricePlan) ?? find(pricePlan2), installment };
  }
  const first = items.find(isShopItem) ?? items[0];
  return first && { kind: first.category === sim ? 'sim' : 'plan', item: first };
}

/** Whether something at a price is in it that no page draws: a slow addition that was pressed again lies there twice. */
export function hasUnlistedCosts(items: OrderItem[]) {
  const { item, plan, installment } = getPurchase(items) ?? {};
  const hasPrice = ({ salePrice, totalPrice }: OrderItem) =>
    [salePrice, totalPrice].some((price) => Number(price?.amount) > 0);
  return items.some((one) => ![item, plan, installment].includes(one) && hasPrice(one));
}

/** What is paid with the order. The currency of phones and routers stands with their price. */
export const totalOf = ({ item: { salePrice, totalPrice } }: Pick<Purchase, 'item'>) =>
  totalPrice && { ...totalPrice, currency: totalPrice.currency ?? salePrice?.currency };

/** All that is paid is known, at once and each month: nothing else is ordered. */
export const hasKnownPrices = (purchase?: Purchase) =>
  purchase !== undefined &&
  totalOf(purchase)?.currency !== undefined &&
  [purchase.kind === 'plan' ? purchase.item : undefined, purchase.plan, purchase.installment].every(
    (part) => !part || part.salePrice?.currency,
  );

type DisplayedItem = Partial<
  Pick<OrderItem, 'manufacturer' | 'name' | 'ram' | 'storage' | 'color' | 'salePrice' | 'totalPrice'>
>;
const joinWords = (words: unknown[]) => words.map((word) => word ?? '').join(' ');
const nameOf = ({ manufacturer, name, ram, storage, color }: DisplayedItem) =>
  joinWords([manufacturer, name, ram, storage, color]);
/** The same things may come in another sequence. */
const sortAndJoin = (words: string[]) => words.sort().join();

/** What a purchase is called. */
export const getSortedNames = (items: DisplayedItem[]) => sortAndJoin(items.map(nameOf));
/**
 * What the user sees of a cart, to tell whether it has changed. The whole records may differ with each response, and 212
 * may come back as "212.00".
 */
export const cartFingerprint = (items: DisplayedItem[]) =>
  sortAndJoin(
    items.map((item) => {
      const prices = [item.salePrice, item.totalPrice].map((price) =>
        joinWords([parseAmount(price?.amount), price?.currency]),
      );
      return [nameOf(item), ...prices].join();
    }),
  );

/** An emptied cart may come without a list. */
export const cartContent = strictOptional(record({ orderItems: strictOptional(strictList(orderItem)) }));
export type CartResponse = Infer<typeof cartContent>;
/** The answer to an addition: the list must be there, or nobody knows what the cart holds. */
export const filledCart = record({ orderItems: strictList(orderItem) });

export const activeOffers = list(record({ offerCode: optional(text) }));
type ActiveOffers = Infer<typeof activeOffers>;

/** In the log of payments: the back end keeps one cart for each customer, whichever line they act for. */
export const SHOP_ORDER = 'order in the shop';

const orderNumber = optional(amount);
/** Nothing here is required: an order whose answer we refuse has to be looked for. */
export const checkoutResponse = strictOptional(
  record({ payuResponse: paymentResult, order: optional(record({ orderNumber })), orderNumber }),
);
export type CheckoutSummary = NonNullable<Infer<typeof checkoutResponse>>;

/** The router and its plan are the first entries of these lists. The others aren't used. */
export const routerOffer = record({ products: optional(list(product)), services: optional(list(euroServicePlan)) });
type RouterOffer = Infer<typeof routerOffer>;

/** A phone with its plan, and its instalments if it is paid so. */
export interface ProductBundle {
  phoneSkuId?: SkuId;
  serviceSkuId?: SkuId;
  installmentSkuId?: SkuId;
}
/** Undefined until something is known of the purchase. */
type Flag = boolean | undefined;

export const INITIAL_STATE = {
  orderItems: [] as OrderItem[],
  /** Truthy: an earlier order of the buyer is still being processed. */
  processingOrders: false as unknown,
  /** Until the back end has said whether there is such an order. */
  isCheckingOrders: false,
  /** The last check found no order being processed: one that shows from then on is new. */
  hasNoOrders: false,
  checkoutSummary: null as CheckoutSummary | null,
  /** The last order is paid by card, and it isn't known yet whether that was charged. */
  isChargeOpen: false,
  serverError: null as unknown,
  /** Something is being added, or the order placed. */
  loading: false,
  isRefreshing: false,
  /** How the last reading of the cart goes, or has gone wrong. */
  reading: null as 'running' | 'failed' | null,
  /** When it was read last, it held something else than before, or at another price. */
  isChanged: false,
  /** What couldn't be put into the cart. */
  failedAddition: null as Action | null,
  /** These three tell the shop's tab bar what was looked at last; what is ordered, `selectCartPurchase` in purchase.ts says. */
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
  newCardHtml: null as string | null,
  newCardUrl: null as string | null,
  eshop3DS: null as string | null,
};

const ADDING = { loading: true, eshop3DS: null, serverError: null };

/** The flags for a cart with these items; undefined for a lone router or instalment, which doesn't say it. */
function getPurchaseFlags([first, ...others]: OrderItem[]) {
  const isSingle = (...categories: string[]) => others.length === 0 && categories.includes(first?.category);
  const kind = {
    isPhoneOnly: isSingle(phone),
    isServiceOnly: isSingle(pricePlan, pricePlan2),
    isSimOnly: isSingle(sim),
  };
  const isKnown = others.length > 0 || Object.values(kind).includes(true);
  return isKnown ? kind : { isPhoneOnly: undefined, isServiceOnly: undefined, isSimOnly: undefined };
}

export const {
  Types: CartTypes,
  Actions: CartActions,
  Selectors: CartSelectors,
  reducer: cartReducer,
} = slice('cart', INITIAL_STATE, (on) => ({
  addToCartAttempt: on((productBundle: ProductBundle) => ({ productBundle }), ADDING),
  addToCartPhoneOnlyAttempt: on((skuId: SkuId) => ({ skuId }), ADDING),
  addToCartServiceOnlyAttempt: on((skuId: SkuId, isVetting: boolean) => ({ skuId, isVetting }), ADDING),
  addToCartSimOnlyAttempt: on((skuId: SkuId) => ({ skuId }), ADDING),
  addToCartMifiAttempt: on((phoneSkuId: SkuId, serviceSkuId: SkuId) => ({ phoneSkuId, serviceSkuId }), ADDING),
  addToCartError: on(
    (serverError: unknown) => ({ serverError }),
    (_, { serverError }) => ({ serverError, loading: false, loadingMifi: false }),
  ),

  refreshCartAttempt: on(noPayload, { isRefreshing: true, reading: 'running', isChanged: false, serverError: null }),
  refreshCartSuccess: on(
    (payload: CartResponse) => ({ payload }),
    (state, { payload }) => {
      const orderItems = payload?.orderItems ?? [];
      const isChanged =
        state.orderItems.length > 0 && cartFingerprint(state.orderItems) !== cartFingerprint(orderItems);
      const ended = { isRefreshing: false, reading: null, loading: false, serverError: null };
      return { orderItems, ...getPurchaseFlags(orderItems), isChanged, ...ended };
    },
  ),
  refreshCartError: on(
    (serverError: unknown) => ({ serverError }),
    (_, { serverError }) => ({ serverError, isRefreshing: false, reading: 'failed' as const }),
  ),
  getCartActiveOffersAttempt: on(noPayload, { isRefreshing: true }),
  getCartActiveOffersSuccess: on(
    (payload: ActiveOffers) => ({ payload }),
    ({ voucherCode }, { payload: [offer] }) => ({
      voucherCode: voucherCode || offer?.offerCode || null,
      isRefreshing: false,
    }),
  ),
  getCartActiveOffersError: on((serverError: unknown) => ({ serverError }), { isRefreshing: false }),
  removeFromCart: on((products: object) => ({ products }), { orderItems: [] }),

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
  checkoutAttempt: on((agreeTermsAndConditions: boolean) => ({ agreeTermsAndConditions }), ADDING),
  checkoutSuccess: on(
    (payload: CheckoutSummary = {}) => ({ payload }),
    (_, { payload }) => ({
      checkoutSummary: payload,
      newCardHtml: payload.payuResponse?.htmlForm ?? null,
      newCardUrl: payload.payuResponse?.successUrl ?? null,
      eshop3DS: payload.payuResponse?.url3DS ?? null,
      loadingVoucher: false,
      voucherCode: null,
      loading: false,
      serverError: null,
    }),
  ),
  checkoutError: on(
    (serverError: unknown) => ({ serverError }),
    (_, { serverError }) => ({ serverError, loading: false, isCheckingOrders: false, eshop3DS: null }),
  ),

  applyVoucherAndRefreshCartAttempt: on((voucherCode: string) => ({ voucherCode }), { loadingVoucher: true }),
  applyVoucherAndRefreshCartSuccess: on(
    (payload: unknown, voucherCode: string) => ({ payload, voucherCode }),
    (_, { voucherCode }) => ({ voucherCode, loadingVoucher: false }),
  ),
  applyVoucherAndRefreshCartError: on((error: unknown) => ({ error }), { loadingVoucher: false, voucherCode: null }),
  deleteVoucherAndRefreshCartAttempt: on((voucherCode: string) => ({ voucherCode })),
  deleteVoucherAndRefreshCartSuccess: on((payload: unknown) => ({ payload }), {
    loadingVoucher: false,
    voucherCode: null,
  }),
  deleteVoucherAndRefreshCartError: on((error: unknown) => ({ error })),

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
  getMifiDataError: on((error: unknown) => ({ error }), { loadingMifi: false }),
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
