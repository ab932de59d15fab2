import type { OrderItem } from '../../App/Store/cart.ts';
import { type Call, perPhone, prime, type Server, withSession } from '../server.ts';
import { payByCard } from './payment.ts';
import { flexShelf } from './quoFlex.ts';
import { phoneShelf, planShelf, routerShelf, simShelf } from './shopShelves.ts';

/** A catalogue whose things go into the cart. */
interface Shelf {
  /** A package has a price of its own: hence all that is put in together. */
  itemOf: (skuId: string, together: string[]) => OrderItem | undefined;
  /** Why this customer can't order what is in the cart. */
  refusal?: (call: Call) => string | undefined;
  /** What is charged at once, as the bank shows it; else all that the items cost. */
  amountOf?: (call: Call) => string | undefined;
  onOrdered?: (call: Call) => void;
}
/** A catalogue joins by its line. */
const SHELVES: Shelf[] = [flexShelf, phoneShelf, planShelf, simShelf, routerShelf];

interface Cart {
  orderItems: OrderItem[];
  /** Its things were put in together, and nothing joins them. */
  isPackage?: boolean;
  offers: { offerCode: string }[];
  usedCodes: string[];
  orders: number;
  /** The last order hasn't left yet. */
  isProcessing?: boolean;
}
const carts = perPhone<Cart>({}, { orderItems: [], offers: [], usedCodes: [], orders: 0 });

const CODES: Record<string, string | undefined> = {
  PRIMAVARA: undefined, // takes 10 € off
  VARA: 'broadleaf_promo_code_max_usages',
  IARNA: 'broadleaf_promo_code_expired',
};
const DISCOUNT = 10;

const costOf = ({ totalPrice, salePrice }: OrderItem) => Number((totalPrice ?? salePrice)?.amount ?? 0);
/** A voucher makes the first thing cheaper. */
const itemsOf = ({ orderItems, offers }: Cart) =>
  orderItems.map((item, place) => {
    if (place > 0 || offers.length === 0) return item;
    return { ...item, totalPrice: { ...item.salePrice, amount: Math.max(0, costOf(item) - DISCOUNT) } };
  });
const totalOf = (cart: Cart) => itemsOf(cart).reduce((sum, item) => sum + costOf(item), 0);

/** What was found on the shelves, all of it or nothing. */
function put(cart: Cart, skuIds: unknown[], isPackage = false) {
  const names = skuIds.map(String);
  const items = names.map((skuId) => SHELVES.map(({ itemOf }) => itemOf(skuId, names)).find(Boolean));
  if (items.some((item) => !item)) return prime.refused('sku_not_found');
  cart.orderItems.push(...(items as OrderItem[]));
  cart.isPackage = isPackage;
  return prime.given({ orderItems: itemsOf(cart) });
}

const firstOf = <T>(find: (shelf: Shelf) => T | undefined) => SHELVES.map(find).find((found) => found !== undefined);

/** The one cart of a customer, whatever they buy: phones, plans, SIM cards, Flex. */
export const cart: Server = withSession({
  'GET /bl/api/cart': ({ phone }) => prime.given({ orderItems: itemsOf(carts(phone)) }),
  'DELETE /bl/api/cart': ({ phone }) => {
    Object.assign(carts(phone), { orderItems: [], offers: [], isPackage: false });
    return prime.given({});
  },
  'POST /bl/api/cart/item': ({ phone, body }) => put(carts(phone), [body.skuId]),
  'POST /bl/api/cart/items/package': ({ phone, body }) => {
    const { phoneSkuId, serviceSkuId, installmentSkuId } = body;
    if (carts(phone).isPackage) return prime.refused('broadleaf_package_already_exists');
    return put(carts(phone), [phoneSkuId, serviceSkuId, ...(installmentSkuId ? [installmentSkuId] : [])], true);
  },

  'GET /bl/api/cart/activeOffers': ({ phone }) => prime.given(carts(phone).offers),
  'POST /bl/api/cart/promoCode/:code': ({ phone, params: { code } }) => {
    const { offers, usedCodes } = carts(phone);
    const fault = code in CODES ? CODES[code] : 'broadleaf_promo_code_invalid';
    if (fault) return prime.refused(fault);
    if (usedCodes.includes(code)) return prime.refused('broadleaf_promo_code_max_usages');
    offers.splice(0, 1, { offerCode: code });
    return prime.given({});
  },
  'DELETE /bl/api/cart/promoCode/:code': ({ phone }) => {
    carts(phone).offers.length = 0;
    return prime.given({});
  },

  'GET /bl/api/hasProcessingOrders': ({ phone }) => prime.given(Boolean(carts(phone).isProcessing)),
  'POST /bl/api/cart/checkout': (call) => {
    const { phone, body } = call;
    const cart = carts(phone);
    if (cart.orderItems.length === 0) return prime.refused('cart_is_empty');
    const refusal = firstOf(({ refusal }) => refusal?.(call));
    if (refusal) return prime.refused(refusal);
    const end = () => {
      for (const { onOrdered } of SHELVES) onOrdered?.(call);
      cart.usedCodes.push(...cart.offers.map(({ offerCode }) => offerCode));
      Object.assign(cart, { orderItems: [], offers: [], isPackage: false, isProcessing: true });
    };
    cart.orders++;
    const order = { orderNumber: String(70_100 + cart.orders) };
    const amountAtOnce = firstOf(({ amountOf }) => amountOf?.(call));
    if (body.cardPayment && amountAtOnce)
      return prime.given({ order, payuResponse: payByCard(call, amountAtOnce, end) });
    // An order of the shop stands, whatever the bank says of the card.
    const amount = `${totalOf(cart)} €`;
    end();
    const payuResponse = body.cardPayment ? payByCard(call, amount, () => {}, true) : undefined;
    return prime.given({ order, payuResponse });
  },
});
