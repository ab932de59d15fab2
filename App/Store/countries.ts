import { amount, type Check, type Checked, list, optional, record, text } from './check';
import type { RoamingLine } from './roamingState';
import { none, slice } from './slice';

type Id = string | number;

export interface Country {
  countryName: string;
  countryCodeISO?: string;
  flagURL?: string;
  /** Proposed before anything is looked for. */
  isPopular?: boolean;
  /** Of the standard rates. */
  zoneId?: Id;
  /** Of the packs. */
  newZoneId?: Id;
  /** Ids of the options that are sold for it. */
  RelatedOffers?: Id[];
}

/** What an option holds, as it is shown. */
export interface RoamingOption {
  offerId: Id;
  offerName?: string;
  /** In euro, a month. */
  offerPrice?: Id;
  localCalls?: string;
  internationalCalls?: string;
  sms?: string;
  data?: string;
}

/** What each thing costs, as a price and a unit: "0.75€/min". */
export type Rates = Record<string, Id> & { zoneId: Id };

export interface RoamingPack {
  zone: Id;
  title?: string;
  /** In euro. */
  price?: Id;
  voice?: string;
  data?: string;
}

/** The file of what a journey costs, which is kept by hand. */
export const tariffs = record({
  countryList: list(record({ countryName: text }) as Check<Country>),
  offersList: optional(list(record({ offerId: amount }) as Check<RoamingOption>)),
  zonesList: optional(list(record({ zoneId: amount }) as Check<Rates>)),
  roamingPacks: optional(
    record({
      /** Ids of the plans whose customers may buy packs. */
      eligiblePricePlans: list(amount),
      roamingPacksList: list(record({ zone: amount }) as Check<RoamingPack>),
    }),
  ),
});
export type Tariffs = Checked<typeof tariffs>;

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
  CSError: on(none, { loading: false, error: true }, 'COUNTRIES_SEARCH_FAILURE'),
}));
