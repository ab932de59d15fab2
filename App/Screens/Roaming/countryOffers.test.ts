import type { Tariffs } from '../../Store/countries';
import { getCountryOptions, getCountryRates } from './countryOffers';

const tariffs: Tariffs = {
  countryList: [],
  offersList: [{ offerId: 1 }, { offerId: '2' }, { offerId: 3 }],
  zonesList: [{ zoneId: 2 }, { zoneId: 5 }],
  roamingPacks: { eligiblePricePlans: ['70'], roamingPacksList: [{ zone: 3, title: 'A' }, { zone: 4 }, { zone: 3 }] },
};
const country = (zoneId: number, newZoneId: number) => ({ countryName: 'X', zoneId, newZoneId });
const onPlan = (offerId: number) => ({ activeOffersList: { activeOffersList: [], pricePlan: { offerId } } });
const packs = { packs: [{ zone: 3, title: 'A' }, { zone: 3 }] };
const rates = { rates: { zoneId: 2 } };

test.each([
  ['packs of the country’s pack zone', country(2, 3), onPlan(70), true, packs],
  ['no packs in it', country(2, 9), onPlan(70), true, { packs: [] }],
  ['another plan', country(2, 3), onPlan(71), true, rates],
  ['a plan that nobody knows', country(2, 3), { activeOffersList: { activeOffersList: [] } }, true, { packs: [] }],
  ['such a plan where there are no packs', country(2, 0), { activeOffersList: null }, true, rates],
  ['another kind of customer', country(2, 3), onPlan(70), false, rates],
  ['a country without packs', country(2, 0), onPlan(70), true, rates],
  ['the zone without packs', country(5, 3), onPlan(70), true, { rates: { zoneId: 5 } }],
  ['a zone without rates', country(8, 0), onPlan(70), true, undefined],
])('what is paid abroad without an option: %s', (_, there, offers, isPostpaid, expected) =>
  expect(getCountryRates(there, tariffs, offers, isPostpaid)).toEqual(expected),
);

test.each([
  [
    'those for the country that the line may buy, in the file’s order',
    ['3', '1', 2],
    [{ offerId: 3 }, { offerId: 1 }],
    [1, 3],
  ],
  ['none for a country without any', undefined, [{ offerId: 1 }], []],
  ['none before it is known what can be bought', [1], null, []],
])('options: %s', (_, RelatedOffers, elligibleOffers, expected) =>
  expect(
    getCountryOptions({ countryName: 'X', RelatedOffers }, tariffs, { elligibleOffers }).map(({ offerId }) => offerId),
  ).toEqual(expected),
);
