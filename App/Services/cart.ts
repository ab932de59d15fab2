import {
  activeOffers,
  cartContent,
  checkoutResponse,
  filledCart,
  type ProductBundle,
  routerOffer,
  SHOP_ORDER_KEY,
} from '../Store/cart';
import type { SkuId } from '../Store/catalog';
import { getOrderPayment } from '../Store/payment';
import { selectCartPurchase } from '../Store/purchase';
import type { RootState } from '../Store/reducers';
import { anything, type Schema } from '../Store/tools/schema';
import { payload, request } from './http/request';
import { PAYU_BROWSER_PROPS } from './payment';
import { toAddressBody } from './profile';
import { wasRecentlyPaid } from './recentPayments';

const CART = '/bl/api/cart';
const ITEM = `${CART}/item`;
const PACKAGE = `${CART}/items/package`;
const ROUTERS =
  '/bl/api/catalog/searchMifiProducts?q=*&mfg=Quorvel&phoneName=Mini+Router+WiFi+mobil&pageSize=15&page=1';

const get = <T>(url: string, schema: Schema<T>, isSilent = false) =>
  request('primeClient', { url, isSilent }, payload(schema));
const postItem = (url: string, data: object) =>
  request('primeClient', { method: 'post', url, data }, payload(filledCart));
const sendVoucher = (method: 'post' | 'delete', code: string) =>
  request('primeClient', { method, url: `${CART}/promoCode/${encodeURIComponent(code)}` }, payload(anything));

const getJourney = ({ flow }: Pick<RootState, 'flow'>) => flow.appFlow ?? undefined;
/** Type of contract, keyed by purchase. A phone alone and a router are added without one. */
const flowTypes = {
  phoneWithPlan: (state: RootState) => (state.productDetails.isRequestingNewContractNumber ? 'ACQ' : getJourney(state)),
  planOnly: (state: Pick<RootState, 'flow'>, isNewNumber: boolean) => (isNewNumber ? 'ACQ' : getJourney(state)),
  sim: getJourney,
};

export function createOrderBody(agreeTermsAndConditions: boolean, state: RootState) {
  const { kind, isNewNumber } = selectCartPurchase(state);
  const { contactPerson, contactPhone, ...address } = state.profile.shippingAddressInfo;
  const payment = getOrderPayment(state.payment);
  const cardToken = (payment?.kind === 'saved card' && payment.card.tokenId) || null;
  return {
    shippingAddress: toAddressBody(address),
    shippingContactPerson: contactPerson,
    shippingMsisdn: contactPhone,
    cardPayment: payment?.kind !== 'cash',
    agreeTermsAndConditions,
    mobileApp: true,
    cardToken,
    saveCard: payment?.kind === 'new card' && state.payment.saveCard,
    ...(kind === 'plan' && { serviceOnlyFlow: flowTypes.planOnly(state, Boolean(isNewNumber)) }),
    ...(cardToken && PAYU_BROWSER_PROPS),
  };
}

/**
 * Each customer has one cart, which can also contain a Flex plan. Requests that add something return the whole cart.
 */
export const cartApi = {
  getCart: (isSilent = false) => get(CART, cartContent, isSilent),
  getCartActiveOffers: () => get(`${CART}/activeOffers`, activeOffers),
  /** Accepts a response with an error code, because the cart is empty then, too. */
  removeFromCart: () => request('primeClient', { method: 'delete', url: CART }, anything),

  addToCart: (bundle: ProductBundle, state: RootState) =>
    postItem(PACKAGE, { ...bundle, flowType: flowTypes.phoneWithPlan(state) }),
  addToCartPhoneOnly: (skuId: SkuId) => postItem(ITEM, { skuId }),
  addToCartServiceOnly: (skuId: SkuId, isVetting: boolean, state: RootState) =>
    postItem(ITEM, { skuId, flowType: flowTypes.planOnly(state, isVetting) }),
  addToCartSimOnly: (skuId: SkuId, state: RootState) => postItem(ITEM, { skuId, flowType: flowTypes.sim(state) }),
  addToCartMifi: (phoneSkuId: SkuId, serviceSkuId: SkuId) => postItem(PACKAGE, { phoneSkuId, serviceSkuId }),

  /** Truthy while an earlier order is being processed. */
  getProcessingOrders: async () =>
    wasRecentlyPaid(SHOP_ORDER_KEY) || get('/bl/api/hasProcessingOrders', anything, true),
  checkout: (order: ReturnType<typeof createOrderBody>) =>
    request('primeClient', { method: 'post', url: `${CART}/checkout`, data: order }, payload(checkoutResponse)),

  applyVoucher: (code: string) => sendVoucher('post', code),
  deleteVoucher: (code: string) => sendVoucher('delete', code),

  getMifiData: () => get(ROUTERS, routerOffer),
  /** Throws if the user isn't an ORB customer. */
  checkMifiOrb: (orbCode: string | null, orbFirstName: string | null, orbLastName: string | null) => {
    const params = { orbCode, orbFirstName, orbLastName };
    return request('primeClient', { url: '/oidc/api/user/checkOrb', params }, payload(anything));
  },
};
