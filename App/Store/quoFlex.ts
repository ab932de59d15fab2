import type { ContactRole } from '../Customer/contactRoles';
import type { County } from '../Localisation/counties';
import type { FlexOrderError } from '../Localisation/flexOrderErrors';
import type { CheckoutSummary } from './cart';
import { priceWithOptionalCurrency } from './catalog';
import type { Address, BuyerProfile } from './profile';
import {
  amount,
  date,
  type Infer,
  list,
  numericAmount,
  optional,
  record,
  strictList,
  strictOptional,
  text,
} from './tools/schema';
import { type AnyField, errorPayload, noPayload, serverErrorPayload, slice } from './tools/slice';

/** The user gets a new number. */
export const NEW_FLEX = 'ACQ_PRIME';
/** The user brings a number from another operator. */
export const PORT_IN = 'PORTIN_PRIME';
/** The user keeps their prepaid number. No SIM card is delivered. */
export const PREPAID_TO_FLEX = 'PRE2_PRIME';
export type FlexFlow = typeof NEW_FLEX | typeof PORT_IN | typeof PREPAID_TO_FLEX;

/** `attributeName` is "Kind;Label". */
const benefit = record({ attributeName: optional(text), attributeValue: optional(text) });
export type Benefit = Infer<typeof benefit>;

/** Prices are in euro. */
export const flexOffer = record({
  id: optional(amount),
  /** Matches the `offerId` of a subscriber's plan. */
  externalId: optional(amount),
  name: text,
  retailPrice: optional(priceWithOptionalCurrency),
  salePrice: optional(priceWithOptionalCurrency),
  defaultSku: optional(record({ id: optional(amount) })),
  productAttributes: optional(list(benefit)),
});
export type FlexOffer = Infer<typeof flexOffer>;
export const flexCatalogue = record({ services: list(flexOffer) });

const flexCartItem = record({ name: optional(text), salePrice: optional(priceWithOptionalCurrency) });
export type FlexCartItem = Infer<typeof flexCartItem>;
export const flexCart = strictOptional(record({ orderItems: strictOptional(strictList(flexCartItem)) }));

export interface FlexCartRequest {
  skuId?: number | string;
  flowType?: FlexFlow;
}

/** Both fields are missing if the bank doesn't ask for a confirmation. */
export const flexSwitch = record({ url3DS: strictOptional(text), successUrl: optional(text) });
type FlexSwitch = Infer<typeof flexSwitch>;

export const flexPlan = record({
  /** ID of the monthly payments. Missing if they have ended. */
  id: optional(amount),
  offerId: optional(amount),
  offerName: optional(text),
  amountEur: optional(numericAmount),
  /** In days. */
  scheduleCycle: optional(amount),
  nextRunDate: optional(date),
});
/** `gracePeriod` is set while an expired plan waits for its payment. */
export type FlexPlan = Infer<typeof flexPlan> & { gracePeriod?: unknown };

interface PersonData extends Partial<Address> {
  firstName: string;
  lastName: string;
  idSeries: string;
  idNumber: string;
  cnp: string;
  addressLine: string;
  county: County;
  /** The buyer's profile doesn't contain it. Forms suggest the one that the user signed in with. */
  email?: string;
}

export type PersonForm = PersonData & { city: string };

/** Delivery address. Only the delivery form adds the recipient's name and phone number. */
export interface FlexDelivery extends Address {
  firstName?: string;
  lastName?: string;
  shippingMsisdn?: string;
}

export interface PortInData {
  actualOperator: string;
  clientOperatorCode: string;
  simSerialNumber: string;
}

/** The form to send, and the screen to open if it was accepted. */
export type FlexOnboarding = (
  | (PortInData & { boardingFlow: typeof PORT_IN; migratedNumberType: 'PREPAY' | 'POSTPAY' })
  | (PersonData & { boardingFlow: 'PORT_IN_EXPANDED' })
) & { navigationScreen?: 'QuoFlexCollectDataScreen' | 'QuoFlexDeliveryScreen' | 'QuoFlexSummaryScreen' };

/** Compares strings, because the ID is a number in a subscriber's plan, but a string in the catalogue. */
export const isSamePlan = ({ offerId }: { offerId?: number | string }, { externalId }: Pick<FlexOffer, 'externalId'>) =>
  offerId !== undefined && String(offerId) === String(externalId);

/** Payment log key for the next month of a plan. */
export const flexPlanKey = (number?: string) => `flex plan ${number}`;
/** Payment log key for ordering a plan. */
export const flexOrderKey = (number?: string) => `${flexPlanKey(number)} ordered`;
/** Payment log key for switching to another plan. */
export const flexSwitchKey = (offer: FlexOffer | null, number?: string) =>
  `${flexPlanKey(number)} ${offer?.defaultSku?.id}`;
/** Whether this is one of these three keys for this number. */
export const isFlexPaymentKey = (key: string, number?: string) =>
  key === flexPlanKey(number) || key.startsWith(`${flexPlanKey(number)} `);

/** Payment log key for ending a plan. */
export const flexStopKey = (id: number | string | null) => `flex plan stopped ${id}`;

/** Content of the sheets for ending a plan, for switching to another one, and on the order summary. */
export type StopModalContent = `stopOffer${'' | 'Success' | 'Error'}`;
export type SwitchModalContent = `switchOffer${'' | '3DS' | 'Success' | 'Error'}`;
export type SummaryModalContent = 'editEmail' | FlexOrderError;
type FlexModalContent = StopModalContent | SwitchModalContent | SummaryModalContent | '';

/** Whether this is content of the sheet for a subscriber's plan. The order summary has its own sheet. */
export const isPlanContent = (content: FlexModalContent) => /^(stop|switch)Offer/.test(content);

export const INITIAL_STATE = {
  /** Shared by all requests of this feature; the first response resets it. */
  loading: false,
  flowType: PREPAID_TO_FLEX as FlexFlow,
  flexOffers: [] as FlexOffer[],
  selectedFlexOffer: null as FlexOffer | null,
  /** The user's own number that moves to Flex. */
  selectedSubscriber: null as ContactRole | null,
  portInData: { actualOperator: '', clientOperatorCode: '', simSerialNumber: '' } as PortInData,
  /** Whether the number from another operator is prepaid. */
  migratedNoType: false,
  personData: {
    firstName: '',
    lastName: '',
    city: '',
    addressLine: '',
    idSeries: '',
    idNumber: '',
    cnp: '',
    email: '',
    county: { code: '', name: '' },
  } as PersonData,
  shippingAddress: null as FlexDelivery | null,
  cartItems: [] as FlexCartItem[],
  hasCartFailed: false,
  /** Whether the user has ordered Flex before. If so, there is no free month and no voucher. */
  primeOrder: false,
  orderId: null as number | string | null | undefined,
  addNewCardHtml: null as string | null,
  addNewCardUrl: null as string | null,
  flexUrl3DS: null as string | null,
  quoFlexScheduleId: null as number | string | null,
  /** The subscriber's current plan. */
  quoFlexStatusData: null as FlexPlan | null,
  /** Whether loading the plan failed, so that it is unknown whether the user has one and whether it has expired. */
  hasPlanFailed: false,
  serverError: null as unknown,
  /** Whether the order, switch or cancellation in the open sheet got no response. The card may have been charged. */
  isOutcomeUnknown: false,
  modalContent: '' as FlexModalContent,
  isModalVisible: false,
  /**
   * Whether the user has topped up since opening the list of plans, so that owed credit no longer prevents the move to
   * Flex.
   */
  isPrepaidToFlexEnabled: false,
  /** Whether the current top-up repays that credit. */
  showFlexJourneyDebtPaymentSuccess: false,
  /**
   * Fields that were edited since the buyer's profile was requested. The response must not overwrite them. Null if no
   * request is running.
   */
  editedFields: null as string[] | null,
};
type State = Readonly<typeof INITIAL_STATE>;

const toAddressFields = (address: BuyerProfile['billingAddress']) => ({
  county: { code: address?.county?.code ?? '', name: address?.county?.name ?? '' },
  addressLine: address?.addressLine ?? '',
});

function applyProfile({ editedFields, personData, shippingAddress }: State, profile: BuyerProfile) {
  const isEdited = (field: string) => editedFields?.includes(field);
  const { billingAddress, shippingAddress: delivery } = profile;
  const person = {
    firstName: profile.firstName ?? '',
    lastName: profile.lastName ?? '',
    idSeries: profile.idSeries ?? '',
    idNumber: profile.idNumber ?? '',
    cnp: profile.cnp ?? '',
    city: billingAddress?.city,
    ...toAddressFields(billingAddress),
    ...(isEdited('email') && { email: personData.email }),
  };
  return {
    personData: isEdited('personData') ? personData : person,
    shippingAddress: isEdited('shippingAddress')
      ? shippingAddress
      : { city: delivery?.city ?? '', ...toAddressFields(delivery), country: 'RO' },
    primeOrder: profile.primeOrder ?? false,
    editedFields: null,
    loading: false,
  };
}

const LOADING = { loading: true };
const NOT_LOADING = { loading: false };
const openModal = (modalContent: FlexModalContent) => ({ modalContent, isModalVisible: true, loading: false });

export const {
  Types: QuoFlexTypes,
  Actions: QuoFlexActions,
  Selectors: QuoFlexSelectors,
  reducer: quoFlexReducer,
} = slice('quoFlex', INITIAL_STATE, (on) => ({
  getFlexOffersAttempt: on(noPayload, LOADING),
  getFlexOffersSuccess: on(
    (payload: { services: FlexOffer[] }) => ({ payload }),
    (_, { payload }) => ({ flexOffers: payload.services, serverError: null, loading: false }),
  ),
  getFlexOffersError: on(errorPayload, (_, { error }) => ({ serverError: error, loading: false })),
  /** The rest of the user's plan stays, because the dashboard shows its status. */
  forgetPrices: on(noPayload, ({ quoFlexStatusData }) => ({
    flexOffers: INITIAL_STATE.flexOffers,
    quoFlexStatusData: quoFlexStatusData && { ...quoFlexStatusData, amountEur: undefined },
  })),

  getFlexProfileAttempt: on(noPayload, { loading: true, editedFields: [] }),
  getFlexProfileSuccess: on(
    (payload: BuyerProfile) => ({ payload }),
    (state, { payload }) => applyProfile(state, payload),
  ),
  getFlexProfileError: on(serverErrorPayload, {
    primeOrder: false,
    editedFields: null,
    loading: false,
  }),
  continueOnBoardingAttempt: on((data: FlexOnboarding) => ({ data }), LOADING),
  continueOnBoardingSuccess: on((payload: 'continueOnBoardingSuccess') => ({ payload }), NOT_LOADING),
  continueOnBoardingError: on(errorPayload, NOT_LOADING),

  addToCartFlexAttempt: on((data: FlexCartRequest) => ({ data }), LOADING),
  /** Clears the cart, so that the previous plan's name and price aren't shown until the cart is reloaded. */
  addToCartFlexSuccess: on((payload: unknown) => ({ payload }), { cartItems: [], loading: false }),
  addToCartFlexError: on(errorPayload, NOT_LOADING),
  removeFromCartAttempt: on(noPayload, LOADING),
  removeFromCartSuccess: on((payload: unknown) => ({ payload }), NOT_LOADING),
  removeFromCartError: on(errorPayload, NOT_LOADING),
  getCartAttempt: on(noPayload, { loading: true, hasCartFailed: false }),
  getCartSuccess: on(
    (payload: FlexCartItem[]) => ({ payload }),
    (_, { payload }) => ({ cartItems: payload, loading: false }),
  ),
  getCartError: on(errorPayload, { loading: false, hasCartFailed: true }),

  checkoutFlexAttempt: on((data: { email?: string; agreeTermsAndConditions: boolean }) => ({ data })),
  checkoutFlexSuccess: on(
    (payload?: CheckoutSummary) => ({ payload }),
    (_, { payload: { payuResponse, order } = {} }) => ({
      flexUrl3DS: payuResponse?.url3DS || null,
      addNewCardHtml: payuResponse?.htmlForm || null,
      addNewCardUrl: payuResponse?.successUrl || null,
      orderId: order?.orderNumber,
    }),
  ),
  checkoutFlexError: on(errorPayload),

  getQuoFlexStatusDataAttempt: on(noPayload, LOADING),
  getQuoFlexStatusDataSuccess: on(
    (data: { payload?: FlexPlan }) => ({ data }),
    (_, { data: { payload } }) => ({
      quoFlexStatusData: payload ?? null,
      quoFlexScheduleId: payload?.id ?? null,
      hasPlanFailed: false,
      serverError: null,
      loading: false,
    }),
  ),
  getQuoFlexStatusDataError: on(errorPayload, (_, { error }) => ({
    quoFlexStatusData: null,
    quoFlexScheduleId: null,
    hasPlanFailed: true,
    serverError: error,
    loading: false,
  })),
  deleteQuoFlexOfferAttempt: on(noPayload, { isOutcomeUnknown: false, loading: true }),
  deleteQuoFlexOfferSuccess: on((payload: unknown) => ({ payload }), openModal('stopOfferSuccess')),
  deleteQuoFlexOfferError: on(
    (error: unknown, isOutcomeUnknown = false) => ({ error, isOutcomeUnknown }),
    (_, { error, isOutcomeUnknown }) => ({ ...openModal('stopOfferError'), serverError: error, isOutcomeUnknown }),
  ),
  switchQuoFlexOfferAttempt: on(noPayload, { flexUrl3DS: null, isOutcomeUnknown: false, loading: true }),
  switchQuoFlexOfferSuccess: on(
    (payload: FlexSwitch) => ({ payload }),
    (_, { payload: { url3DS, successUrl = null } }) =>
      url3DS
        ? { ...openModal('switchOffer3DS'), flexUrl3DS: url3DS, addNewCardUrl: successUrl }
        : openModal('switchOfferSuccess'),
  ),
  switchQuoFlexOfferError: on(
    (error: unknown, isOutcomeUnknown = false) => ({ error, isOutcomeUnknown }),
    (_, { error, isOutcomeUnknown }) => ({
      ...openModal('switchOfferError'),
      flexUrl3DS: null,
      serverError: error,
      isOutcomeUnknown,
    }),
  ),

  saveSelectedSubscriberFlex: on(
    (item: ContactRole | null) => ({ item }),
    (_, { item }) => ({ selectedSubscriber: item }),
  ),
  setModalContent: on(
    (content: FlexModalContent) => ({ content }),
    (_, { content }) => ({ modalContent: content }),
    'SET_QUO_FLEX_MODAL_CONTENT',
  ),
  /** Closing the sheet also ends the wait for a request that it has sent. */
  showQuoFlexModal: on(
    (status: boolean) => ({ status }),
    ({ loading }, { status }) => ({ isModalVisible: status, loading: status && loading }),
  ),
  /** "email" sets `personData.email`. */
  setFlexProps: on(
    (...[propName, propValue]: AnyField<typeof INITIAL_STATE> | [propName: 'email', propValue: string]) => ({
      propName,
      propValue,
    }),
    ({ personData, editedFields }, { propName, propValue }) => ({
      ...(propName === 'email'
        ? { personData: { ...personData, email: propValue as string } }
        : { [propName]: propValue }),
      editedFields: editedFields && [...editedFields, propName],
    }),
  ),
}));
