import { NO_PRICE } from '../../Localisation/euros';
import type { OrderItem } from '../../Store/cart';
import { storageText } from './skuDetails';

type Price = NonNullable<OrderItem['totalPrice']>;

export const priceText = (price?: Price) => (price?.currency ? `${price.amount} ${price.currency}` : NO_PRICE);

/** "Zefir Brisa 7, 8 GB RAM, 128GB": what a phone is but for its colour. */
export function phoneText({ manufacturer = '', name = '', ram, storage }: OrderItem) {
  const memory = [ram !== undefined && `${ram} RAM`, storage !== undefined && storageText(storage)].filter(Boolean);
  return [`${manufacturer} ${name}`.trim(), ...memory].join(', ');
}
