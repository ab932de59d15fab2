import type { OrderItem } from '../../Store/cart';
import { storageText } from './skuDetails';

type Price = NonNullable<OrderItem['salePrice']>;

export const priceText = ({ amount = '', currency = '' }: Partial<Price> = {}) => `${amount} ${currency}`.trim();

/** "Zefir Brisa 7, 8 GB RAM, 128GB": what a phone is but for its colour. */
export function phoneText({ manufacturer = '', name = '', ram, storage }: OrderItem) {
  const memory = [ram != null && `${ram} RAM`, storage != null && storageText(storage)].filter(Boolean);
  return [`${manufacturer} ${name}`.trim(), ...memory].join(', ');
}
