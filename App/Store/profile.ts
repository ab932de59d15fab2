import { COUNTIES, type County } from '../Localisation/counties';
import { boolean, type Infer, optional, record, text } from './schema';
import { slice } from './slice';

const named = record({ code: optional(text), name: optional(text) });
/** An order needs the code alone: a name that is missing is looked up by it. */
const county: typeof named = (value, path) => {
  const given = named(value, path);
  return { ...given, name: given.name ?? COUNTIES.find(({ code }) => code === given.code)?.name };
};
const address = record({ city: optional(text), addressLine: optional(text), county: optional(county) });
type AnyAddress = Infer<typeof address>;

/** What the digital-sales back end knows of a buyer. */
export const buyerProfile = record({
  /** The personal code: whoever has one here has been examined. */
  cnp: optional(text),
  idSeries: optional(text),
  idNumber: optional(text),
  firstName: optional(text),
  lastName: optional(text),
  billingAddress: optional(address),
  customerAddress: optional(address),
  shippingAddress: optional(address),
  /** Of a customer of the ORB cable service. */
  orbClientCode: optional(text),
  /** Has ordered the Flex plan before. */
  primeOrder: optional(boolean),
});
export type BuyerProfile = Infer<typeof buyerProfile>;

export interface Address {
  county: County;
  addressLine: string;
  city: string;
}

/** A form of the shop as it is sent: the buyer's data, and what only this purchase asks for. */
export interface BuyerForm extends Omit<BuyerProfile, 'orbClientCode'>, Partial<Address> {
  /** The number that the buyer brings is a prepaid one; null: not said. */
  mnpPrepaid?: boolean | null;
  /** Totals of the last bills from the buyer's present operator. */
  invoice1?: string;
  invoice2?: string;
  invoice3?: string;
}

/** The stage of a purchase at which a form is sent. */
export type FlowType =
  'refresh' | 'refreshACQ' | 'RET' | 'vetting' | 'serviceOnlyVetting' | 'phoneToServiceVetting' | 'shipping';

const NO_ADDRESS: Address = { county: { code: '', name: '' }, addressLine: '', city: '' };
const AT_HOME = { ...NO_ADDRESS, country: 'RO' };

export const INITIAL_STATE = {
  /** The buyer of a router is a customer of the ORB cable service. */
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
type State = Readonly<typeof INITIAL_STATE>;

/** The address with all its fields; undefined for an empty one, which must not replace a known one. */
function toFullAddress(given?: AnyAddress | null): Address | undefined {
  const { city, addressLine, county } = given ?? {};
  if (!city && !addressLine && !county?.code) return undefined;
  return {
    city: city ?? '',
    addressLine: addressLine ?? '',
    county: { code: county?.code ?? '', name: county?.name ?? '' },
  };
}

/** What the record doesn't say stays as it was. */
function storePersonalInfo({ personalInfo, shippingAddressInfo }: State, record: BuyerProfile) {
  const person = {
    cnp: record.cnp || personalInfo.cnp,
    idSeries: record.idSeries || personalInfo.idSeries,
    idNumber: record.idNumber || personalInfo.idNumber,
    firstName: record.firstName || personalInfo.firstName,
    lastName: record.lastName || personalInfo.lastName,
  };
  const customerAddress =
    toFullAddress(record.customerAddress) ?? toFullAddress(record.billingAddress) ?? personalInfo.customerAddress;
  return {
    personalInfo: { ...personalInfo, ...person, customerAddress },
    shippingAddressInfo: {
      ...shippingAddressInfo,
      ...toFullAddress(record.shippingAddress),
      ...(record.firstName && { contactPerson: `${person.firstName} ${person.lastName}` }),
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
    (state, { formData }) => storePersonalInfo(state, formData),
  ),
  savePersonalInfoError: on((serverError: unknown) => ({ serverError })),

  getUserProfileAttempt: on(() => ({})),
  /** Only the back end says who is a customer of ORB: no form does. */
  getUserProfileSuccess: on(
    (formData: BuyerProfile) => ({ formData }),
    (state, { formData }) => ({
      ...storePersonalInfo(state, formData),
      isOrbClientMifi: Boolean(formData.orbClientCode),
    }),
  ),
  getUserProfileError: on((serverError: unknown) => ({ serverError })),

  saveShippingAddressInfo: on(
    (newAddress: Address & { firstName?: string; lastName?: string }) => ({ newAddress }),
    (
      { personalInfo, shippingAddressInfo },
      { newAddress: { addressLine, city, county, firstName = '', lastName = '' } },
    ) => ({
      shippingAddressInfo: {
        ...shippingAddressInfo,
        ...(firstName && { contactPerson: `${firstName} ${lastName}` }),
        ...({
          addressLine,
          city,
          county: { code: county.code, name: county.name },
        } satisfies Record<keyof Address, unknown>),
      },
      personalInfo: { ...personalInfo, firstName, lastName },
    }),
  ),
  saveMsisdn: on(
    (msisdn: string) => ({ msisdn }),
    ({ personalInfo, shippingAddressInfo }, { msisdn }) => ({
      personalInfo: { ...personalInfo, msisdn },
      shippingAddressInfo: { ...shippingAddressInfo, contactPhone: msisdn },
    }),
  ),
  setIsOrbClientMifi: on(
    (isOrbClientMifi: boolean) => ({ isOrbClientMifi }),
    (_, { isOrbClientMifi }) => ({ isOrbClientMifi }),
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
