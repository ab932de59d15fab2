import {
  activeOffers,
  cartContent,
  checkoutAnswer,
  filledCart,
  type ProductBundle,
  routerOffer,
  SHOP_ORDER,
} from '../Store/cart';
import type { SkuId } from '../Store/catalog';
import { chosenPayment } from '../Store/payment';
import type { CartPurchase } from '../Store/purchase';
import type { RootState } from '../Store/reducers';
import { anything, type Schema } from '../Store/schema';
import { store } from '../Store/store';
import { PAYU_BROWSER_PROPS } from './payment';
import { sentAddress } from './profile';
import { wasRecentlyPaid } from './recentPayments';
import { payload, request } from './request';

const CART = '/bl/api/cart';
const ONE_THING = `${CART}/item`;
const PACKAGE = `${CART}/items/package`;
const ROUTERS =
  '/bl/api/catalog/searchMifiProducts?q=*&mfg=Quorvel&phoneName=Mini+Router+WiFi+mobil&pageSize=15&page=1';

const ask = <T>(url: string, schema: Schema<T>) => request('primeClient', { url }, payload(schema));
const add = (url: string, data: object) => request('primeClient', { method: 'post', url, data }, payload(filledCart));
const voucher = (method: 'post' | 'delete', code: string) =>
  request('primeClient', { method, url: `${CART}/promoCode/${encodeURIComponent(code)}` }, payload(anything));

const journeyOf = ({ flow }: Pick<RootState, 'flow'>) => flow.appFlow ?? undefined;
/** The contract that is asked for, by purchase. A phone alone, and a router with its plan, don't say any. */
const flowTypes = {
  phoneWithPlan: (state: RootState) => (state.productDetails.isRequestingNewContractNumber ? 'ACQ' : journeyOf(state)),
  planOnly: (state: Pick<RootState, 'flow'>, isNewNumber: boolean) => (isNewNumber ? 'ACQ' : journeyOf(state)),
  sim: journeyOf,
};

/** The order as it would go out now. */
export function orderBody(
  agreeTermsAndConditions: boolean,
  { kind, isNewNumber }: CartPurchase,
  state: Pick<RootState, 'flow' | 'payment' | 'profile'>,
) {
  const { contactPerson, contactPhone, ...address } = state.profile.shippingAddressInfo;
  const payment = chosenPayment(state.payment);
  const cardToken = (payment?.way === 'saved card' && payment.card.tokenId) || null;
  return {
    shippingAddress: sentAddress(address),
    shippingContactPerson: contactPerson,
    shippingMsisdn: contactPhone,
    cardPayment: payment?.way !== 'cash',
    agreeTermsAndConditions,
    mobileApp: true,
    cardToken,
    saveCard: payment?.way === 'new card' && state.payment.saveCard,
    ...(kind === 'plan' && { serviceOnlyFlow: flowTypes.planOnly(state, Boolean(isNewNumber)) }),
    ...(cardToken && PAYU_BROWSER_PROPS),
  };
}

/** The one cart of the customer. What is added gives the whole cart back. */
export const cartApi = {
  getCart: () => ask(CART, cartContent),
  getCartActiveOffers: () => ask(`${CART}/activeOffers`, activeOffers),
  /** Whatever it answers, the cart is empty. */
  removeFromCart: () => request('primeClient', { method: 'delete', url: CART }, anything),

  addToCart: (bundle: ProductBundle, state = store.getState()) =>
    add(PACKAGE, { ...bundle, flowType: flowTypes.phoneWithPlan(state) }),
  addToCartPhoneOnly: (skuId: SkuId) => add(ONE_THING, { skuId }),
  addToCartServiceOnly: (skuId: SkuId, isVetting: boolean, state = store.getState()) =>
    add(ONE_THING, { skuId, flowType: flowTypes.planOnly(state, isVetting) }),
  addToCartSimOnly: (skuId: SkuId, state = store.getState()) =>
    add(ONE_THING, { skuId, flowType: flowTypes.sim(state) }),
  addToCartMifi: (phoneSkuId: SkuId, serviceSkuId: SkuId) => add(PACKAGE, { phoneSkuId, serviceSkuId }),

  /** Truthy while an earlier order is being processed. */
  getProcessingOrders: async () => (await ask('/bl/api/hasProcessingOrders', anything)) || wasRecentlyPaid(SHOP_ORDER),
  checkout: (order: ReturnType<typeof orderBody>) =>
    request('primeClient', { method: 'post', url: `${CART}/checkout`, data: order }, payload(checkoutAnswer)),

  applyVoucher: (code: string) => voucher('post', code),
  deleteVoucher: (code: string) => voucher('delete', code),

  getMifiData: () => ask(ROUTERS, routerOffer),
  /** Fails for whoever is no customer of the ORB cable service. */
  checkMifiOrb: (orbCode: string | null, orbFirstName: string | null, orbLastName: string | null) => {
    const params = { orbCode, orbFirstName, orbLastName };
    return request('primeClient', { url: '/oidc/api/user/checkOrb', params }, payload(anything));
  },
};
