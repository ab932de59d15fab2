import { appConfig } from '../../Config/appConfig';
import { NO_PRICE } from '../../Localisation/euros';
import type { OrderItem } from '../../Store/cart';
import type { ImageSizes, Sku } from '../../Store/catalog';
import { parseAmount } from '../../Store/schema';

const PLACEHOLDER = require('../../Images/Eshop/phone-placeholder.svg');
const LARGEST_FIRST = ['208x208', '144x144', '40x40'];

/** What the shop's screens show of a price. */
export const getSkuDetails = ({ salePrice, retailPrice, active }: Sku = {}) => ({
  amount: salePrice?.amount || '-',
  retailAmount: retailPrice?.amount || '-',
  currencySymbol: salePrice?.currency || '-',
  isAvailable: active,
});

/** The price as text, and the price before a reduction if there was one. */
export function getPriceTexts(sku: Sku = {}) {
  const { amount, retailAmount, currencySymbol } = getSkuDetails(sku);
  if (!sku.salePrice) return { price: NO_PRICE };
  const isReduced = sku.retailPrice && parseAmount(retailAmount) !== parseAmount(amount);
  return {
    price: `${amount} ${currencySymbol}`,
    originalPrice: isReduced ? `${retailAmount} ${currencySymbol}` : undefined,
  };
}

/** The picture in the largest size that there is. */
export function getImageSource(sizes: ImageSizes = {}) {
  const path = LARGEST_FIRST.map((size) => sizes[size]).find(Boolean);
  return path ? { uri: `${appConfig.pictures_url}${path}` } : PLACEHOLDER;
}

/** The cart's own pictures lie in a folder that their server doesn't know by this name. */
export function getCartImageSource({ primaryMedia }: OrderItem) {
  const path = primaryMedia?.url?.replace('/cmsstatic/', '').replace(/^\//, '');
  return path ? { uri: `${appConfig.pictures_url}/${path}` } : PLACEHOLDER;
}

/** "128GB"; the catalogue writes a terabyte as 1. */
export const formatStorage = (storage: number | string) => `${storage}${Number(storage) === 1 ? 'TB' : 'GB'}`;
