import type { RoamingLine } from './roamingState';
import { amount, boolean, entries, type Infer, list, optional, record, text } from './tools/schema';
import { noPayload, slice } from './tools/slice';

type Id = string | number;

const id = optional(amount);
const optionalText = optional(text);
/** Kept as written, for example "12,5". Invalid without a digit. */
const price = optional<Id>((value, path) => {
  if (!/\d/.test(`${amount(value, path)}`)) throw new TypeError(`${path} is not a price`);
  return value as Id;
});

const country = record({
  countryName: text,
  countryCodeISO: optionalText,
  flagURL: optionalText,
  /** Whether it is suggested before the user types. */
  isPopular: optional(boolean),
  /** Zone in `zonesList`, which contains the standard rates. */
  zoneId: id,
  /** Zone in `roamingPacksList`. */
  newZoneId: id,
  /** IDs of the options available for the country. */
  RelatedOffers: optional(list(amount)),
});
export type Country = Infer<typeof country>;

/** Display text, which may only be a number. */
const benefit = optional(amount);

const option = record({
  offerId: amount,
  offerName: optionalText,
  /** In euro per month. */
  offerPrice: price,
  localCalls: benefit,
  internationalCalls: benefit,
  sms: benefit,
  data: benefit,
});
export type RoamingOption = Infer<typeof option>;

/** Prices with their unit, such as "0.75€/min". */
export type Rates = Partial<Record<string, Id>>;

const pack = record({
  zone: amount,
  title: optionalText,
  /** In euro. */
  price,
  voice: benefit,
  data: benefit,
});
export type RoamingPack = Infer<typeof pack>;

/** Roaming prices, from a file that is written by hand. */
export const tariffs = record({
  countryList: optional(list(country)),
  offersList: optional(list(option)),
  zonesList: optional(list(entries(amount))),
  roamingPacks: optional(
    record({
      /** IDs of the plans whose customers can buy packs. */
      eligiblePricePlans: optional(list(amount)),
      roamingPacksList: optional(list(pack)),
    }),
  ),
});
export type Tariffs = Infer<typeof tariffs>;

export const INITIAL_STATE = {
  loading: false,
  countryData: null as Tariffs | null,
  error: null as boolean | null,
};

export const { Actions: CountriesActions, reducer: countriesReducer } = slice('countries', INITIAL_STATE, (on) => ({
  CSRequest: on((payload: RoamingLine) => ({ payload }), { loading: true, error: null }, 'COUNTRIES_SEARCH_REQUEST'),
  CSSuccess: on(
    (successData: Tariffs) => ({ successData }),
    (_, { successData }) => ({ loading: false, countryData: successData, error: false }),
    'COUNTRIES_SEARCH_SUCCESS',
  ),
  CSError: on(noPayload, { loading: false, error: true }, 'COUNTRIES_SEARCH_FAILURE'),
  forgetPrices: on(noPayload, INITIAL_STATE),
}));
