import type { RoamingLine } from './roamingState';
import { amount, boolean, entries, type Infer, list, optional, record, text } from './schema';
import { noPayload, slice } from './slice';

type Id = string | number;

const id = optional(amount);
const optionalText = optional(text);
/** As it is written, "12,5" too; without a digit it says none. */
const price = optional<Id>((value, path) => {
  if (!/\d/.test(`${amount(value, path)}`)) throw new TypeError(`${path} says no price`);
  return value as Id;
});

const country = record({
  countryName: text,
  countryCodeISO: optionalText,
  flagURL: optionalText,
  /** Proposed before anything is looked for. */
  isPopular: optional(boolean),
  /** Finds the country's row in `zonesList`: the standard rates. */
  zoneId: id,
  /** Finds its row in `roamingPacksList`. */
  newZoneId: id,
  /** Ids of the options that are sold for it. */
  RelatedOffers: optional(list(amount)),
});
export type Country = Infer<typeof country>;

/** What an option holds, as it is shown. */
const option = record({
  offerId: amount,
  offerName: optionalText,
  /** In euro, a month. */
  offerPrice: price,
  localCalls: optionalText,
  internationalCalls: optionalText,
  sms: optionalText,
  data: optionalText,
});
export type RoamingOption = Infer<typeof option>;

/** What each thing costs, as a price and a unit: "0.75€/min". */
export type Rates = Partial<Record<string, Id>>;

const pack = record({
  zone: amount,
  title: optionalText,
  /** In euro. */
  price,
  voice: optionalText,
  data: optionalText,
});
export type RoamingPack = Infer<typeof pack>;

/** The file of what a journey costs, which is kept by hand. */
export const tariffs = record({
  countryList: optional(list(country)),
  offersList: optional(list(option)),
  zonesList: optional(list(entries(amount))),
  roamingPacks: optional(
    record({
      /** Ids of the plans whose customers may buy packs. */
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
}));
