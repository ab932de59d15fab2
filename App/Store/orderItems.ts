import { priceWithOptionalCurrency } from './catalog';
import type { PurchaseKind } from './purchaseKind';
import { amount, type Infer, optional, parseAmount, record, text } from './tools/schema';

/** Values of `category` in order items. */
export const ORDER_ITEM_CATEGORIES = {
  mifi: 'produseMifi',
  phone: 'telefoane',
  pricePlan: 'serviciiDigital',
  /** From the second catalogue of plans. */
  pricePlan2: 'serviciiCatamaran',
  pricePlanMifi: 'serviciiMifi',
  sim: 'sim',
  installment: 'rata',
};

const { phone, pricePlan, pricePlan2, sim } = ORDER_ITEM_CATEGORIES;

export const orderItem = record({
  category: text,
  name: optional(text),
  /** Only phones have `manufacturer`, `ram`, `storage` and `color`. */
  manufacturer: optional(text),
  ram: optional(amount),
  storage: optional(amount),
  color: optional(text),
  title: optional(text),
  primaryMedia: optional(record({ url: optional(text) })),
  /** For a plan, the monthly price. */
  salePrice: optional(priceWithOptionalCurrency),
  /** Due with the order. */
  totalPrice: optional(priceWithOptionalCurrency),
});
export type OrderItem = Infer<typeof orderItem>;

/** Excludes Flex plans, which share the cart but are ordered on their own screens. */
export const isShopItem = ({ category }: OrderItem) => Object.values(ORDER_ITEM_CATEGORIES).includes(category);

export const findItemByCategory = (items: OrderItem[], category: string) =>
  items.find((item) => item.category === category);

export interface Purchase {
  kind: PurchaseKind['kind'];
  item: OrderItem;
  plan?: OrderItem;
  installment?: OrderItem;
}

/** Returns what is being bought. Based on the items, because the flags in the state may describe another purchase. */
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

/** Returns the flags for these items. All are undefined for an empty cart, or a single item of another kind. */
export function getPurchaseFlags([first, ...otherItems]: OrderItem[]) {
  const isSingle = (...categories: string[]) => otherItems.length === 0 && categories.includes(first?.category);
  const kind = {
    isPhoneOnly: isSingle(phone),
    isServiceOnly: isSingle(pricePlan, pricePlan2),
    isSimOnly: isSingle(sim),
  };
  const isKnown = otherItems.length > 0 || Object.values(kind).includes(true);
  return isKnown ? kind : { isPhoneOnly: undefined, isServiceOnly: undefined, isSimOnly: undefined };
}

/**
 * Whether the cart contains items with a price that no screen shows, such as a product added twice by a repeated tap.
 */
export function hasUnlistedCosts(items: OrderItem[]) {
  const { item, plan, installment } = getPurchase(items) ?? {};
  const hasPrice = ({ salePrice, totalPrice }: OrderItem) =>
    [salePrice, totalPrice].some((price) => Number(price?.amount) > 0);
  return items.some((otherItem) => ![item, plan, installment].includes(otherItem) && hasPrice(otherItem));
}

/** Returns the amount due with the order. For phones and routers, only `salePrice` contains the currency. */
export const totalOf = ({ item: { salePrice, totalPrice } }: Pick<Purchase, 'item'>) =>
  totalPrice && { ...totalPrice, currency: totalPrice.currency ?? salePrice?.currency };

/**
 * Returns the monthly price of a device's plan. Without a currency of its own, it has that of the device's price, which
 * may differ from the currency of the advance.
 */
export const planPriceOf = ({ item: { salePrice, totalPrice }, plan }: Pick<Purchase, 'item' | 'plan'>) =>
  plan?.salePrice && {
    ...plan.salePrice,
    currency: plan.salePrice.currency ?? salePrice?.currency ?? totalPrice?.currency,
  };

/** Whether all prices are known, both one-off and monthly. Otherwise the cart can't be ordered. */
export function hasKnownPrices(purchase?: Purchase) {
  if (!purchase) return false;
  const { kind, item, plan, installment } = purchase;
  const prices: OrderItem['salePrice'][] = [totalOf(purchase)];
  if (kind === 'plan') prices.push(item.salePrice);
  if (plan) prices.push(planPriceOf(purchase));
  if (installment) prices.push(installment.salePrice);
  return prices.every((price) => price?.currency);
}

type DisplayedItem = Partial<
  Pick<OrderItem, 'manufacturer' | 'name' | 'ram' | 'storage' | 'color' | 'salePrice' | 'totalPrice'>
>;
const joinWords = (values: unknown[]) => values.map((value) => value ?? '').join(' ');
const nameOf = ({ manufacturer, name, ram, storage, color }: DisplayedItem) =>
  joinWords([manufacturer, name, ram, storage, color]);
/** Sorted, because the back end may return the items in another order. */
const sortAndJoin = (values: string[]) => values.sort().join();

/** Identifies the content of a cart by the names of its items, without prices. */
export const namesFingerprint = (items: DisplayedItem[]) => sortAndJoin(items.map(nameOf));
/**
 * Identifies the content of a cart by what the user sees. Other fields may change with each response, and 212 may come
 * back as "212.00".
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
