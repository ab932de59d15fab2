/*
 * Pins down which options and prices a customer gets in a country. One small set of tariffs serves
 * all cases, and each row varies the country, the plan or the kind of customer.
 */
import type { Tariffs } from '../../Store/countries';
import { getCountryOptions, getCountryRates } from './countryOffers';

/**
 * Mixes numbers and strings as IDs on purpose of the comparison: offer '2' and plan '70' have to
 * match their numeric forms. Two packs share zone 3, so returning just the first would fail.
 */
const tariffs: Tariffs = {
  countryList: [],
  offersList: [{ offerId: 1 }, { offerId: '2' }, { offerId: 3 }],
  zonesList: [{ zoneId: 2 }, { zoneId: 5 }],
  roamingPacks: { eligiblePricePlans: ['70'], roamingPacksList: [{ zone: 3, title: 'A' }, { zone: 4 }, { zone: 3 }] },
};
/**
 * The first zone selects the rates and the second the packs, so `country(2, 3)` can lead to
 * either.
 */
const country = (zoneId: number, newZoneId: number) => ({ countryName: 'X', zoneId, newZoneId });
const onPlan = (offerId: number) => ({ activeOffersList: { activeOffersList: [], pricePlan: { offerId } } });
const packs = { packs: [{ zone: 3, title: 'A' }, { zone: 3 }] };
const rates = { rates: { zoneId: 2 } };

// With `country(2, 3)`, plan 70 gives the two packs of zone 3, and plan 71 gives the rates of zone
// 2. For `country(5, 3)` the rates win although zone 3 has packs.
test.each([
  ['the packs of the country’s pack zone', country(2, 3), onPlan(70), true, packs],
  ['an empty list if there are no packs for the zone', country(2, 9), onPlan(70), true, { packs: [] }],
  ['rates for a plan without packs', country(2, 3), onPlan(71), true, rates],
  [
    'an empty list if the plan is unknown',
    country(2, 3),
    { activeOffersList: { activeOffersList: [] } },
    true,
    { packs: [] },
  ],
  [
    'rates if the plan is unknown, but the country has no packs',
    country(2, 0),
    { activeOffersList: null },
    true,
    rates,
  ],
  ['rates for customers without a contract', country(2, 3), onPlan(70), false, rates],
  ['rates for a country without packs', country(2, 0), onPlan(70), true, rates],
  ['rates for the zone without packs', country(5, 3), onPlan(70), true, { rates: { zoneId: 5 } }],
  ['nothing for a zone without rates', country(8, 0), onPlan(70), true, undefined],
])('returns %s', (_, visitedCountry, offers, isPostpaid, expected) =>
  expect(getCountryRates(visitedCountry, tariffs, offers, isPostpaid)).toEqual(expected),
);

// The country names 3, 1 and 2, and the line may buy 3 and 1. Offer 2 drops out, and the rest
// follow the tariffs: 1, then 3.
test.each([
  [
    'the country’s options that the line can buy, in the file’s order',
    ['3', '1', 2],
    [{ offerId: 3 }, { offerId: 1 }],
    [1, 3],
  ],
  ['no options for a country without any', undefined, [{ offerId: 1 }], []],
  ['no options until the eligible ones are known', [1], null, []],
])('returns %s', (_, RelatedOffers, elligibleOffers, expected) =>
  expect(
    getCountryOptions({ countryName: 'X', RelatedOffers }, tariffs, { elligibleOffers }).map(({ offerId }) => offerId),
  ).toEqual(expected),
);
