import { facebookEvents } from '../Platform/facebookEvents';
import { firebaseAnalytics } from '../Platform/firebaseAnalytics';
import type { FlexOffer } from '../Store/quoFlex';
import { parseAmount } from '../Store/tools/schema';
import { runSafely } from './runSafely';

type Offer = FlexOffer | null;

const createItemEvent = (event: string) => (offer?: Offer) =>
  runSafely(() => {
    if (offer && offer.id === undefined) return; // don't report an item without its id
    firebaseAnalytics.logAnalyticsEvent(event, {
      value: offer?.salePrice?.amount,
      currency: offer?.salePrice?.currency,
      items: [{ item_name: offer?.name, item_id: offer ? String(offer.id) : undefined }],
    });
  });

export const flexFirebaseCommerceEvents = {
  onFlexListingEventFirebase: () =>
    runSafely(() => firebaseAnalytics.logAnalyticsEvent('view_item_list', { item_list_name: 'Flex-Plan Listing' })),
  onFlexPlanPageEventFirebase: createItemEvent('view_item'),
  onFlexContinueToCartEventFirebase: createItemEvent('add_to_cart'),
  onFlexDeliveryAddressEventFirebase: createItemEvent('add_shipping_info'),
  onFlexSummaryScreenEventFirebase: createItemEvent('begin_checkout'),
  onFlexPurchaseEventFirebase: createItemEvent('purchase'),
};

/** Always sent to Facebook, whatever currency the catalogue specifies. */
const CURRENCY = 'EUR';
const amountOf = (offer?: Offer) => parseAmount(offer?.salePrice?.amount) ?? null;

const productOf = (offer: Offer | undefined, page_name: string, extraFields: object = {}) => ({
  fb_content_type: 'Flex',
  fb_content_id: offer?.id,
  fb_currency: CURRENCY,
  ...extraFields,
  product_name: offer?.name,
  product_price: offer?.salePrice?.amount,
  page_name,
});

const createAppEvent = (name: string, page: string, extraFields?: object) => (offer?: Offer) =>
  runSafely(() => facebookEvents.logAppEvent(name, amountOf(offer), productOf(offer, page, extraFields)));

export const flexFacebookAppEvents = {
  onFlexListingEventFB: () =>
    runSafely(() =>
      facebookEvents.logAppEvent('StartTrial', 0, {
        fb_order_id: 0,
        fb_currency: CURRENCY,
        page_name: 'Flex-Plan Listing',
      }),
    ),
  onFlexPlanPageEventFB: createAppEvent('fb_mobile_add_to_wishlist', 'Flex-Plan Page'),
  onFlexContinueToCartEventFB: createAppEvent('fb_mobile_add_to_cart', 'Flex-Plan Page'),
  onFlexDeliveryAddressEventFB: createAppEvent('fb_mobile_complete_registration', 'Flex-Delivery', {
    fb_registration_method: '',
  }),
  onFlexSummaryScreenEventFB: createAppEvent('fb_mobile_initiated_checkout', 'Flex-Summary', {
    fb_num_items: 1,
    fb_payment_info_available: true,
  }),
  onFlexPurchaseEventFB: (offer?: Offer) =>
    runSafely(() =>
      facebookEvents.logPurchase(amountOf(offer), CURRENCY, productOf(offer, 'Flex-Thank you', { fb_num_items: 1 })),
    ),
};
