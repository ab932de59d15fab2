import { getPhoneNumber } from '../Customer/appUser';
import { checkoutResponse } from '../Store/cart';
import {
  type FlexCartRequest,
  type FlexDelivery,
  type FlexOnboarding,
  type FlexPlan,
  flexCart,
  flexCatalogue,
  flexPlan,
  flexPlanKey,
  flexStopKey,
  flexSwitch,
  PORT_IN,
  PREPAID_TO_FLEX,
} from '../Store/quoFlex';
import type { RootState } from '../Store/reducers';
import { store } from '../Store/store';
import { anything, strictOptional } from '../Store/tools/schema';
import { INTERACTIVE_TIMEOUT_MS, payload, request } from './http/request';
import { PAYU_BROWSER_PROPS } from './payment';
import { postOnboarding, profileService, toAddressBody, toHomeAndBirthplace } from './profile';
import { applyRecentPaymentsToRecord, wasRecentlyPaid } from './recentPayments';

const CART = '/bl/api/cart';
const SCHEDULE = 'open/api/schedule';

/** Returns the token of the selected saved card, or null for a new card. */
export const getCardToken = ({ payment }: Pick<RootState, 'payment'>) =>
  (!payment.directPaymentWithNewCard && payment.selectedPaymentMethod?.tokenId) || null;

/** Returns the address for the order's confirmation. By default, it is the one that the user signed in with. */
export const getFlexEmail = ({ quoFlex, auth }: Pick<RootState, 'quoFlex' | 'auth'>) =>
  quoFlex.personData.email || auth.user?.webUser.email || '';

const deliveryBody = (delivery: FlexDelivery) => ({
  shippingMsisdn: delivery.shippingMsisdn,
  shippingContactPerson: `${delivery.firstName} ${delivery.lastName}`,
  shippingAddress: toAddressBody(delivery),
});

interface Order {
  email?: string;
  agreeTermsAndConditions: boolean;
}
export function createFlexOrder({ email, agreeTermsAndConditions }: Order, state: RootState) {
  const { flowType, primeOrder, shippingAddress } = state.quoFlex;
  const cardToken = getCardToken(state);
  return {
    flowType,
    emailAddress: email,
    primeFlag: false,
    agreeTermsAndConditions,
    cardPayment: true,
    mobileApp: true,
    cardToken,
    saveCard: cardToken === null,
    primeFreeTrial: state.flexLanding.data.flexOneMonthFreeIsVisible && !primeOrder,
    ...(cardToken && PAYU_BROWSER_PROPS),
    ...(flowType !== PREPAID_TO_FLEX && shippingAddress && deliveryBody(shippingAddress)),
  };
}

function onboardingBody(data: FlexOnboarding, { quoFlex: { flowType } }: RootState) {
  if (data.boardingFlow === PORT_IN) {
    const { migratedNumberType, actualOperator, simSerialNumber, clientOperatorCode } = data;
    const portingFields = migratedNumberType === 'PREPAY' ? { simSerialNumber } : { clientOperatorCode };
    return { flowType, migratedNumberType, carrierType: actualOperator, ...portingFields };
  }
  const { firstName, lastName, idSeries, idNumber, cnp } = data;
  const personFields = { firstname: firstName, lastname: lastName, idSeries, idNumber, cnp };
  return { flowType, ...personFields, ...toHomeAndBirthplace(toAddressBody(data)) };
}

export const quoFlexService = {
  getFlexProfile: profileService.getUserProfileLoggedIn,
  getFlexOffers: () =>
    request('primeClient', { url: '/bl/api/catalog/searchQuorvelOpen', params: { q: '*' } }, payload(flexCatalogue)),
  async getCart() {
    const cart = await request('primeClient', { url: CART }, payload(flexCart));
    return cart?.orderItems ?? [];
  },
  addToCartFlex: (data: FlexCartRequest) =>
    request('primeClient', { method: 'post', url: `${CART}/item`, data }, payload(flexCart)),
  continueOnBoarding: (data: FlexOnboarding) => postOnboarding(onboardingBody(data, store.getState())),
  checkoutFlex: (order: ReturnType<typeof createFlexOrder>) =>
    request('primeClient', { method: 'post', url: `${CART}/checkout`, data: order }, payload(checkoutResponse)),
  async getQuoFlexStatusData(): Promise<FlexPlan | undefined> {
    const call = { url: SCHEDULE, timeout: INTERACTIVE_TIMEOUT_MS };
    const plan: FlexPlan | undefined = await request('DXL_SCA_BASE', call, payload(strictOptional(flexPlan)));
    if (!plan || (plan.id !== undefined && wasRecentlyPaid(flexStopKey(plan.id)))) return undefined;
    return applyRecentPaymentsToRecord(flexPlanKey(getPhoneNumber(store.getState().auth.user)), plan);
  },
  deleteQuoFlexOffer: (scheduleId: number | string | null) =>
    request(
      'DXL_SCA_BASE',
      { method: 'delete', url: SCHEDULE, data: { scheduleId }, timeout: INTERACTIVE_TIMEOUT_MS },
      payload(anything),
    ),
  switchQuoFlexOffer: (scheduleId: number | string | null, skuId?: number | string) =>
    request(
      'primeClient',
      { method: 'post', url: `${CART}/primeSwitch`, data: { scheduleId, skuId } },
      payload(flexSwitch),
    ),
};
