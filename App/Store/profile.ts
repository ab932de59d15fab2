import { COUNTIES, type County } from '../Localisation/counties';
import { boolean, digits, type Infer, optional, record, text } from './tools/schema';
import { noPayload, serverErrorPayload, slice } from './tools/slice';

const codeAndName = record({ code: optional(text), name: optional(text) });
/** Looks up a missing name by its code. */
const county: typeof codeAndName = (value, path) => {
  const parsed = codeAndName(value, path);
  return { ...parsed, name: parsed.name ?? COUNTIES.find(({ code }) => code === parsed.code)?.name };
};
const address = record({ city: optional(text), addressLine: optional(text), county: optional(county) });
type AnyAddress = Infer<typeof address>;

export const buyerProfile = record({
  /** Personal code. Only users who were vetted have one. */
  cnp: optional(digits),
  idSeries: optional(text),
  idNumber: optional(digits),
  firstName: optional(text),
  lastName: optional(text),
  billingAddress: optional(address),
  customerAddress: optional(address),
  shippingAddress: optional(address),
  /** Only ORB customers have one. */
  orbClientCode: optional(digits),
  /** Whether the user has ordered Flex before. */
  primeOrder: optional(boolean),
});
export type BuyerProfile = Infer<typeof buyerProfile>;

export interface Address {
  county: County;
  addressLine: string;
  city: string;
}

/** A form in the shop: the buyer's profile, and data that only this purchase needs. */
export interface BuyerForm extends Omit<BuyerProfile, 'orbClientCode'>, Partial<Address> {
  /** Whether the number from another operator is prepaid. Null if unknown. */
  mnpPrepaid?: boolean | null;
  /** Totals of the last bills from the user's current operator. */
  invoice1?: string;
  invoice2?: string;
  invoice3?: string;
}

/** Stage of a purchase at which a form is sent. */
export type FlowType =
  'refresh' | 'refreshACQ' | 'RET' | 'vetting' | 'serviceOnlyVetting' | 'phoneToServiceVetting' | 'shipping';

const NO_ADDRESS: Address = { county: { code: '', name: '' }, addressLine: '', city: '' };
const AT_HOME = { ...NO_ADDRESS, country: 'RO' };

const INITIAL_BUYER = {
  /** Whether the buyer of a router is an ORB customer. */
  isOrbClientMifi: false,
  personalInfo: {
    cnp: '',
    idSeries: '',
    idNumber: '',
    firstName: '',
    lastName: '',
    msisdn: '',
    birthplace: AT_HOME,
    customerAddress: AT_HOME as Address,
  },
  shippingAddressInfo: { contactPerson: '', contactPhone: '', ...NO_ADDRESS },
};
type Buyer = typeof INITIAL_BUYER;
type BuyerChanges = { [Name in keyof Buyer]?: Partial<Buyer[Name]> };

export const INITIAL_STATE = {
  ...INITIAL_BUYER,
  /**
   * Fields that the user has entered since the last request for the profile. They replace those of the response, which is
   * older. If the back end hasn't accepted them, they also replace those of the next response.
   */
  entered: {} as BuyerChanges,
  isEnteredAccepted: true,
};
type State = Readonly<typeof INITIAL_STATE>;

const mergeBuyer = <B extends BuyerChanges>(buyer: B, changes: BuyerChanges) =>
  ({
    isOrbClientMifi: changes.isOrbClientMifi ?? buyer.isOrbClientMifi,
    personalInfo: { ...buyer.personalInfo, ...changes.personalInfo },
    shippingAddressInfo: { ...buyer.shippingAddressInfo, ...changes.shippingAddressInfo },
  }) as Pick<B, keyof Buyer>;

const enter = (state: State, changes: BuyerChanges) => ({
  ...mergeBuyer(state, changes),
  entered: mergeBuyer(state.entered, changes),
});

/** Adds missing fields. Returns undefined for an empty address, so that it doesn't replace a known one. */
function toFullAddress(partialAddress?: AnyAddress | null): Address | undefined {
  const { city, addressLine, county } = partialAddress ?? {};
  if (!city && !addressLine && !county?.code) return undefined;
  return {
    city: city ?? '',
    addressLine: addressLine ?? '',
    county: { code: county?.code ?? '', name: county?.name ?? '' },
  };
}

/** Leaves out what the record doesn't contain, so that the current value is kept. */
function toBuyerChanges(record: BuyerProfile, { personalInfo }: State): BuyerChanges {
  const { cnp, idSeries, idNumber, firstName, lastName } = record;
  const customerAddress = toFullAddress(record.customerAddress) ?? toFullAddress(record.billingAddress);
  const fields = Object.entries({ cnp, idSeries, idNumber, firstName, lastName, customerAddress });
  return {
    personalInfo: Object.fromEntries(fields.filter(([, value]) => value)),
    shippingAddressInfo: {
      ...toFullAddress(record.shippingAddress),
      ...(firstName && { contactPerson: `${firstName} ${lastName || personalInfo.lastName}` }),
    },
  };
}

export const {
  Types: ProfileTypes,
  Actions: ProfileActions,
  Selectors,
  reducer: profileReducer,
} = slice('profile', INITIAL_STATE, (on) => ({
  savePersonalInfoAttempt: on((formData: BuyerForm, flowType: FlowType) => ({ formData, flowType })),
  savePersonalInfoSuccess: on(
    (formData: BuyerForm) => ({ formData }),
    (state, { formData }) => ({ ...enter(state, toBuyerChanges(formData, state)), isEnteredAccepted: true }),
  ),
  savePersonalInfoError: on(serverErrorPayload),

  getUserProfileAttempt: on(noPayload, ({ isEnteredAccepted }) => (isEnteredAccepted ? { entered: {} } : {})),
  /** Only this response contains `orbClientCode`. Forms don't. */
  getUserProfileSuccess: on(
    (formData: BuyerProfile) => ({ formData }),
    (state, { formData }) => {
      const profile = { ...toBuyerChanges(formData, state), isOrbClientMifi: Boolean(formData.orbClientCode) };
      return mergeBuyer(mergeBuyer(state, profile), state.entered);
    },
  ),
  getUserProfileError: on(serverErrorPayload),

  saveShippingAddressInfo: on(
    (newAddress: Address & { firstName?: string; lastName?: string }) => ({ newAddress }),
    (state, { newAddress: { addressLine, city, county, firstName = '', lastName = '' } }) => ({
      ...enter(state, {
        personalInfo: { firstName, lastName },
        shippingAddressInfo: {
          ...(firstName && { contactPerson: `${firstName} ${lastName}` }),
          ...({
            addressLine,
            city,
            county: { code: county.code, name: county.name },
          } satisfies Record<keyof Address, unknown>),
        },
      }),
      isEnteredAccepted: false,
    }),
  ),
  saveMsisdn: on(
    (msisdn: string) => ({ msisdn }),
    (state, { msisdn }) =>
      mergeBuyer(state, { personalInfo: { msisdn }, shippingAddressInfo: { contactPhone: msisdn } }),
  ),
  setIsOrbClientMifi: on(
    (isOrbClientMifi: boolean) => ({ isOrbClientMifi }),
    (state, { isOrbClientMifi }) => enter(state, { isOrbClientMifi }),
  ),
}));

type ProfileRoot = { profile: State };
export const ProfileSelectors = {
  selectPersonalInfo: Selectors.selectPersonalInfo,
  selectShippingAddressInfo: Selectors.selectShippingAddressInfo,
  selectIsOrbClient: Selectors.selectIsOrbClientMifi,
  selectMsisdn: ({ profile }: ProfileRoot) => profile.personalInfo.msisdn,
  selectCNP: ({ profile }: ProfileRoot) => profile.personalInfo.cnp,
  selectCustomerAddress: ({ profile }: ProfileRoot) => profile.personalInfo.customerAddress,
};
