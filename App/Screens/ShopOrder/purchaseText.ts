import { formatStorage } from '../../Components/Shop/skuDetails';
import { NO_PRICE } from '../../Localisation/amounts';
import type { OrderItem } from '../../Store/orderItems';

type Price = NonNullable<OrderItem['totalPrice']>;

export const formatPrice = (price?: Price) => (price?.currency ? `${price.amount} ${price.currency}` : NO_PRICE);

/** For example "Zefir Brisa 7, 8 GB RAM, 128GB". Leaves out the colour. */
export function formatPhoneName({ manufacturer = '', name = '', ram, storage }: OrderItem) {
  const memory = [ram !== undefined && `${ram} RAM`, storage !== undefined && formatStorage(storage)].filter(Boolean);
  return [`${manufacturer} ${name}`.trim(), ...memory].join(', ');
}
