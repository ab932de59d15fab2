import { appConfig } from '../../Config/appConfig';
import type { OrderItem } from '../../Store/cart';
import type { ImageSizes, Sku } from '../../Store/catalog';

const PLACEHOLDER = require('../../Images/Eshop/phone-placeholder.svg');
const LARGEST_FIRST = ['208x208', '144x144', '40x40'];

/** What the shop's screens show of a price; "-" where the back end says none. */
export const getSkuDetails = ({ salePrice, retailPrice, active }: Sku = {}) => ({
  amount: salePrice?.amount || '-',
  retailAmount: retailPrice?.amount || '-',
  currencySymbol: salePrice?.currency || '-',
  isAvailable: active,
});

/** The picture in the largest size that there is. */
export function getImageSource(sizes: ImageSizes = {}) {
  const path = LARGEST_FIRST.map((size) => sizes[size]).find(Boolean);
  return path ? { uri: `${appConfig.pictures_url}${path}` } : PLACEHOLDER;
}

/** The cart's own pictures lie in a folder that their server doesn't know by this name. */
export function getCartPicture({ primaryMedia }: OrderItem) {
  const path = primaryMedia?.url?.replace('/cmsstatic/', '').replace(/^\//, '');
  return path ? { uri: `${appConfig.pictures_url}/${path}` } : PLACEHOLDER;
}

/** "128GB"; the catalogue writes a terabyte as 1. */
export const storageText = (storage: number | string) => `${storage}${Number(storage) === 1 ? 'TB' : 'GB'}`;
