import type { ContactRole } from '../Customer/contactRoles';
import type { County } from '../Localisation/counties';
import type { CheckoutSummary } from './cart';
import { priceWithOptionalCurrency } from './catalog';
import type { Address, BuyerProfile } from './profile';
import { amount, type Infer, list, numericAmount, optional, record, strictList, strictOptional, text } from './schema';
import { type AnyField, noPayload, slice } from './slice';

/** Somebody comes to the plan with a new number. */
export const NEW_FLEX = 'ACQ_PRIME';
/** Somebody brings a number of another operator along. */
export const PORT_IN = 'PORTIN_PRIME';
/** Somebody keeps their own prepaid number: no SIM is delivered. */
export const PREPAID_TO_FLEX = 'PRE2_PRIME';
/** Undefined for a customer with a contract who keeps their number. */
export type FlexFlow = typeof NEW_FLEX | typeof PORT_IN | typeof PREPAID_TO_FLEX | undefined;

/** `attributeName` is "Kind;Label". */
const benefit = record({ attributeName: optional(text), attributeValue: optional(text) });
export type Benefit = Infer<typeof benefit>;

/** A plan of the catalogue, priced in euro. */
export const flexOffer = record({
  id: optional(amount),
  /** By which the subscriber's own plan is known. */
  externalId: optional(amount),
  name: text,
  retailPrice: optional(priceWithOptionalCurrency),
  salePrice: optional(priceWithOptionalCurrency),
  /** What is put into the cart, or switched to. */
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

/** A plan switch that the bank doesn't ask about has neither. */
export const flexSwitch = record({ url3DS: strictOptional(text), successUrl: optional(text) });
type FlexSwitch = Infer<typeof flexSwitch>;

export const flexPlan = record({
  id: amount,
  offerId: optional(amount),
  offerName: optional(text),
  amountEur: optional(numericAmount),
  /** In days. */
  scheduleCycle: optional(amount),
  nextRunDate: optional(text),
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
  /** Never known before: the buyer's profile has no e-mail address. */
  email?: string;
}

export type PersonForm = PersonData & { city: string };

/** From the buyer's profile, or from the delivery form, which adds who receives the SIM and their number. */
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

/** The form to send, and the screen that follows when it was accepted. */
export type FlexOnboarding = (
  | (PortInData & { boardingFlow: typeof PORT_IN; migratedNumberType: 'PREPAY' | 'POSTPAY' })
  | (PersonData & { boardingFlow: 'PORT_IN_EXPANDED' })
) & { navigationScreen?: 'QuoFlexCollectDataScreen' | 'QuoFlexDeliveryScreen' | 'QuoFlexSummaryScreen' };

/** What a subscriber has names its plan by a number, the catalogue by the same one as a text. */
export const isSamePlan = ({ offerId }: { offerId?: number | string }, { externalId }: Pick<FlexOffer, 'externalId'>) =>
  offerId !== undefined && String(offerId) === String(externalId);

/** In the log of payments, the next month of a number's plan. */
export const flexPlanKey = (number?: string) => `flex plan ${number}`;
/** In the log of payments, the order of a plan. */
export const flexOrderKey = (number?: string) => `${flexPlanKey(number)} ordered`;
/** In the log of payments, the change to another plan. */
export const flexSwitchKey = (offer: FlexOffer | null, number?: string) =>
  `${flexPlanKey(number)} ${offer?.defaultSku?.id}`;

/** In the log of payments, the end of a plan. */
export const flexStopKey = (id: number | string | null) => `flex plan stopped ${id}`;

/** What the sheet shows in which a plan is stopped or changed, and on the summary of an order. */
export type StopModalContent = `stopOffer${'' | 'Success' | 'Error'}`;
export type SwitchModalContent = `switchOffer${'' | '3DS' | 'Success' | 'Error'}`;
export type SummaryModalContent = 'editEmail' | `checkoutFlex${'AlreadyActivated' | 'Error' | 'NoFunds'}`;
type FlexModalContent = StopModalContent | SwitchModalContent | SummaryModalContent | '';

export const INITIAL_STATE = {
  /** One of the calls of this feature runs; the first answer clears it. */
  loading: false,
  flowType: PREPAID_TO_FLEX as FlexFlow,
  flexOffers: [] as FlexOffer[],
  selectedFlexOffer: null as FlexOffer | null,
  /** The number that moves to the Flex plan, chosen among the customer's own. */
  selectedSubscriber: null as ContactRole | null,
  portInData: { actualOperator: '', clientOperatorCode: '', simSerialNumber: '' } as PortInData,
  /** The number of another operator is a prepaid one. */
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
  /** Nobody could be asked what the cart holds. */
  hasCartFailed: false,
  /** Has ordered Flex before: the first month isn't free, and there is no voucher. */
  primeOrder: false,
  orderId: null as number | string | null | undefined,
  addNewCardHtml: null as string | null,
  addNewCardUrl: null as string | null,
  flexUrl3DS: null as string | null,
  quoFlexScheduleId: null as number | string | null,
  /** What the subscriber pays for each month, and when. */
  quoFlexStatusData: null as FlexPlan | null,
  /** Nobody knows whether there is such a plan, nor whether it has expired. */
  hasPlanFailed: false,
  serverError: null as unknown,
  /** Nobody said what became of the last order, change or stop: the card may have been charged. */
  isOutcomeUnknown: false,
  modalContent: '' as FlexModalContent,
  isModalVisible: false,
  /** A top-up was paid since the list of plans was opened: an owed advance credit no longer stops the move to Flex. */
  isPrepaidToFlexEnabled: false,
  /** The top-up that runs pays that credit back. */
  showFlexJourneyDebtPaymentSuccess: false,
  /** The fields that were set while the buyer's profile loads, which must not take their place. */
  setMeanwhile: null as string[] | null,
};
type State = Readonly<typeof INITIAL_STATE>;

const toAddressFields = (address: BuyerProfile['billingAddress']) => ({
  county: { code: address?.county?.code ?? '', name: address?.county?.name ?? '' },
  addressLine: address?.addressLine ?? '',
});

function applyProfile({ setMeanwhile, personData, shippingAddress }: State, profile: BuyerProfile) {
  const isSet = (field: string) => setMeanwhile?.includes(field);
  const { billingAddress, shippingAddress: delivery } = profile;
  const person = {
    firstName: profile.firstName ?? '',
    lastName: profile.lastName ?? '',
    idSeries: profile.idSeries ?? '',
    idNumber: profile.idNumber ?? '',
    cnp: profile.cnp ?? '',
    city: billingAddress?.city,
    ...toAddressFields(billingAddress),
    ...(isSet('email') && { email: personData.email }),
  };
  return {
    personData: isSet('personData') ? personData : person,
    shippingAddress: isSet('shippingAddress')
      ? shippingAddress
      : { city: delivery?.city ?? '', ...toAddressFields(delivery), country: 'RO' },
    primeOrder: profile.primeOrder ?? false,
    setMeanwhile: null,
    loading: false,
  };
}

const LOADING = { loading: true };
const NOT_LOADING = { loading: false };
/** Opens the sheet with this body. */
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
  getFlexOffersError: on(
    (error: unknown) => ({ error }),
    (_, { error }) => ({ serverError: error, loading: false }),
  ),

  getFlexProfileAttempt: on(noPayload, { loading: true, setMeanwhile: [] }),
  getFlexProfileSuccess: on(
    (payload: BuyerProfile) => ({ payload }),
    (state, { payload }) => applyProfile(state, payload),
  ),
  getFlexProfileError: on((serverError: unknown) => ({ serverError }), {
    primeOrder: false,
    setMeanwhile: null,
    loading: false,
  }),
  continueOnBoardingAttempt: on((data: FlexOnboarding) => ({ data }), LOADING),
  continueOnBoardingSuccess: on((payload: 'continueOnBoardingSuccess') => ({ payload }), NOT_LOADING),
  continueOnBoardingError: on((error: unknown) => ({ error }), NOT_LOADING),

  addToCartFlexAttempt: on((data: FlexCartRequest) => ({ data }), LOADING),
  /** Name and price of a former plan must not stand for this one until the cart is read. */
  addToCartFlexSuccess: on((payload: unknown) => ({ payload }), { cartItems: [], loading: false }),
  addToCartFlexError: on((error: unknown) => ({ error }), NOT_LOADING),
  removeFromCartAttempt: on(noPayload, LOADING),
  removeFromCartSuccess: on((payload: unknown) => ({ payload }), NOT_LOADING),
  removeFromCartError: on((error: unknown) => ({ error }), NOT_LOADING),
  getCartAttempt: on(noPayload, { loading: true, hasCartFailed: false }),
  getCartSuccess: on(
    (payload: FlexCartItem[]) => ({ payload }),
    (_, { payload }) => ({ cartItems: payload, loading: false }),
  ),
  getCartError: on((error: unknown) => ({ error }), { loading: false, hasCartFailed: true }),

  checkoutFlexAttempt: on((data: { email?: string; agreeTermsAndConditions: boolean }) => ({ data }), {
    isOutcomeUnknown: false,
    loading: true,
  }),
  checkoutFlexSuccess: on(
    (payload?: CheckoutSummary) => ({ payload }),
    (_, { payload: { payuResponse, order } = {} }) => ({
      flexUrl3DS: payuResponse?.url3DS || null,
      addNewCardHtml: payuResponse?.htmlForm || null,
      addNewCardUrl: payuResponse?.successUrl || null,
      orderId: order?.orderNumber,
      loading: false,
    }),
  ),
  checkoutFlexError: on(
    (error: unknown, isOutcomeUnknown = false) => ({ error, isOutcomeUnknown }),
    (_, { isOutcomeUnknown }) => ({ isOutcomeUnknown, loading: false }),
  ),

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
  getQuoFlexStatusDataError: on(
    (error: unknown) => ({ error }),
    (_, { error }) => ({
      quoFlexStatusData: null,
      quoFlexScheduleId: null,
      hasPlanFailed: true,
      serverError: error,
      loading: false,
    }),
  ),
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
  showQuoFlexModal: on(
    (status: boolean) => ({ status }),
    (_, { status }) => ({ isModalVisible: status }),
  ),
  /** "email" sets the field of `personData`. */
  setFlexProps: on(
    (...[propName, propValue]: AnyField<typeof INITIAL_STATE> | [propName: 'email', propValue: string]) => ({
      propName,
      propValue,
    }),
    ({ personData, setMeanwhile }, { propName, propValue }) => ({
      ...(propName === 'email'
        ? { personData: { ...personData, email: propValue as string } }
        : { [propName]: propValue }),
      setMeanwhile: setMeanwhile && [...setMeanwhile, propName],
    }),
  ),
}));
