import type { OrderItem } from '../../App/Store/orderItems.ts';
import { type ApiRoutes, createRecords, prime, requireSession, type SandboxRequest } from '../apiHelpers.ts';
import { payByCard } from './payment.ts';
import { flexCatalog } from './quoFlex.ts';
import { phoneCatalog, planCatalog, routerCatalog, simCatalog } from './shopCatalogs.ts';

interface CartCatalog {
  /** `packageSkuIds` are all items added together, because prices differ in a package. */
  itemOf: (skuId: string, packageSkuIds: string[]) => OrderItem | undefined;
  /** Returns an error code if the customer can't order. */
  refusal?: (request: SandboxRequest) => string | undefined;
  /**
   * Amount to pay before the order is placed, as the bank shows it. Otherwise the order is placed first and the total
   * is charged.
   */
  amountOf?: (request: SandboxRequest, total: string) => string | undefined;
  onOrdered?: (request: SandboxRequest) => void;
}
const CATALOGS: CartCatalog[] = [flexCatalog, phoneCatalog, planCatalog, simCatalog, routerCatalog];

interface Cart {
  orderItems: OrderItem[];
  /** A second package is refused. */
  isPackage?: boolean;
  offers: { offerCode: string }[];
  usedCodes: string[];
  orders: number;
  isProcessing?: boolean;
}
const carts = createRecords<Cart>({}, { orderItems: [], offers: [], usedCodes: [], orders: 0 });

const CODES: Record<string, string | undefined> = {
  PRIMAVARA: undefined, // valid
  VARA: 'broadleaf_promo_code_max_usages',
  IARNA: 'broadleaf_promo_code_expired',
};
const DISCOUNT = 10;

const costOf = ({ totalPrice, salePrice }: OrderItem) => Number((totalPrice ?? salePrice)?.amount ?? 0);
/** A voucher discounts the first item only. */
const itemsOf = ({ orderItems, offers }: Cart) =>
  orderItems.map((item, index) => {
    if (index > 0 || offers.length === 0) return item;
    return { ...item, totalPrice: { ...item.salePrice, amount: Math.max(0, costOf(item) - DISCOUNT) } };
  });
const totalOf = (cart: Cart) => itemsOf(cart).reduce((sum, item) => sum + costOf(item), 0);

/** Adds all items, or none if one of them is unknown. */
function addToCart(cart: Cart, skuIds: unknown[], isPackage = false) {
  const names = skuIds.map(String);
  const items = names.map((skuId) => CATALOGS.map(({ itemOf }) => itemOf(skuId, names)).find(Boolean));
  if (items.some((item) => !item)) return prime.error('sku_not_found');
  cart.orderItems.push(...(items as OrderItem[]));
  cart.isPackage ||= isPackage;
  return prime.success({ orderItems: itemsOf(cart) });
}

const findInCatalogs = <T>(find: (catalog: CartCatalog) => T | undefined) =>
  CATALOGS.map(find).find((found) => found !== undefined);

/** All features share one cart per customer. */
export const cart: ApiRoutes = requireSession({
  'GET /bl/api/cart': ({ phone }) => prime.success({ orderItems: itemsOf(carts(phone)) }),
  'DELETE /bl/api/cart': ({ phone }) => {
    Object.assign(carts(phone), { orderItems: [], offers: [], isPackage: false });
    return prime.success({});
  },
  'POST /bl/api/cart/item': ({ phone, body }) => addToCart(carts(phone), [body.skuId]),
  'POST /bl/api/cart/items/package': ({ phone, body }) => {
    const { phoneSkuId, serviceSkuId, installmentSkuId } = body;
    if (carts(phone).isPackage) return prime.error('broadleaf_package_already_exists');
    return addToCart(carts(phone), [phoneSkuId, serviceSkuId, ...(installmentSkuId ? [installmentSkuId] : [])], true);
  },

  'GET /bl/api/cart/activeOffers': ({ phone }) => prime.success(carts(phone).offers),
  'POST /bl/api/cart/promoCode/:code': ({ phone, params: { code } }) => {
    const { offers, usedCodes } = carts(phone);
    const fault = code in CODES ? CODES[code] : 'broadleaf_promo_code_invalid';
    if (fault) return prime.error(fault);
    if (usedCodes.includes(code)) return prime.error('broadleaf_promo_code_max_usages');
    offers.splice(0, 1, { offerCode: code });
    return prime.success({});
  },
  'DELETE /bl/api/cart/promoCode/:code': ({ phone }) => {
    carts(phone).offers.length = 0;
    return prime.success({});
  },

  'GET /bl/api/hasProcessingOrders': ({ phone }) => prime.success(Boolean(carts(phone).isProcessing)),
  'POST /bl/api/cart/checkout': (request) => {
    const { phone, body } = request;
    const cart = carts(phone);
    if (cart.orderItems.length === 0) return prime.error('cart_is_empty');
    const refusal = findInCatalogs(({ refusal }) => refusal?.(request));
    if (refusal) return prime.error(refusal);
    const completeOrder = () => {
      for (const { onOrdered } of CATALOGS) onOrdered?.(request);
      cart.usedCodes.push(...cart.offers.map(({ offerCode }) => offerCode));
      Object.assign(cart, { orderItems: [], offers: [], isPackage: false, isProcessing: true });
    };
    cart.orders++;
    const order = { orderNumber: String(70_100 + cart.orders) };
    const amount = `${totalOf(cart)} €`;
    const amountAtOnce = findInCatalogs(({ amountOf }) => amountOf?.(request, amount));
    if (body.cardPayment && amountAtOnce)
      return prime.success({ order, payuResponse: payByCard(request, amountAtOnce, completeOrder) });
    // Shop orders are placed even if the card payment fails.
    completeOrder();
    const payuResponse = body.cardPayment ? payByCard(request, amount, () => {}, true) : undefined;
    return prime.success({ order, payuResponse });
  },
});
