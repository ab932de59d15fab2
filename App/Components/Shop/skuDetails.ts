import { appConfig } from '../../Config/appConfig';
import { NO_PRICE } from '../../Localisation/amounts';
import type { ImageSizes, Sku } from '../../Store/catalog';
import type { OrderItem } from '../../Store/orderItems';
import { parseAmount } from '../../Store/tools/schema';

const PLACEHOLDER = require('../../Images/Eshop/phone-placeholder.svg');
const LARGEST_FIRST = ['208x208', '144x144', '40x40'];

export const getSkuDetails = ({ salePrice, retailPrice, active }: Sku = {}) => ({
  amount: salePrice?.amount || '-',
  retailAmount: retailPrice?.amount || '-',
  currencySymbol: salePrice?.currency || '-',
  isAvailable: active,
});

export function getPriceTexts(sku: Sku = {}) {
  const { amount, retailAmount, currencySymbol } = getSkuDetails(sku);
  if (!sku.salePrice) return { price: NO_PRICE };
  const isReduced = sku.retailPrice && parseAmount(retailAmount) !== parseAmount(amount);
  return {
    price: `${amount} ${currencySymbol}`,
    originalPrice: isReduced ? `${retailAmount} ${currencySymbol}` : undefined,
  };
}

export function getImageSource(sizes: ImageSizes = {}) {
  const path = LARGEST_FIRST.map((size) => sizes[size]).find(Boolean);
  return path ? { uri: `${appConfig.pictures_url}${path}` } : PLACEHOLDER;
}

/** The cart's image paths start with a folder, "cmsstatic", that doesn't exist on the image server. */
export function getCartImageSource({ primaryMedia }: OrderItem) {
  const path = primaryMedia?.url?.replace('/cmsstatic/', '').replace(/^\//, '');
  return path ? { uri: `${appConfig.pictures_url}/${path}` } : PLACEHOLDER;
}

/** For example "128GB". In the catalogue, 1 means one terabyte. */
export const formatStorage = (storage: number | string) => `${storage}${Number(storage) === 1 ? 'TB' : 'GB'}`;
