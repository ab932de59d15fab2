import type { Country, Rates, RoamingOption, RoamingPack, Tariffs } from '../../Store/countries';
import type { RootState } from '../../Store/reducers';

type Id = string | number;
/** IDs are numbers in some files, and strings in others. */
const toIdSet = (ids: readonly (Id | undefined)[] = []) => new Set(ids.map(String));
const includesId = (ids: readonly (Id | undefined)[], id?: Id) => id !== undefined && toIdSet(ids).has(String(id));

type Offers = Pick<RootState['roamingState'], 'elligibleOffers' | 'activeOffersList'>;

/** Returns the country's options that this line can buy. */
export function getCountryOptions(
  { RelatedOffers }: Country,
  { offersList = [] }: Tariffs,
  { elligibleOffers }: Pick<Offers, 'elligibleOffers'>,
): RoamingOption[] {
  const countryIds = toIdSet(RelatedOffers);
  const eligibleIds = toIdSet(elligibleOffers?.map(({ offerId }) => offerId));
  return offersList.filter(({ offerId }) => countryIds.has(String(offerId)) && eligibleIds.has(String(offerId)));
}

/** No plan has packs for this zone. */
const ZONE_WITHOUT_PACKS = '5';
const NEW_ZONES_WITHOUT_PACKS = ['0', ZONE_WITHOUT_PACKS];

/**
 * Returns what customers without a roaming option pay in a country: packs for some plans, otherwise the rates of the
 * zone. `packs` is empty if there are none for the country, or if the customer's plan is unknown.
 */
export function getCountryRates(
  { zoneId, newZoneId }: Country,
  { zonesList = [], roamingPacks }: Tariffs,
  { activeOffersList }: Pick<Offers, 'activeOffersList'>,
  isPostpaid: boolean,
): { packs: RoamingPack[] } | { rates: Rates } | undefined {
  const hasPacks =
    isPostpaid &&
    String(zoneId) !== ZONE_WITHOUT_PACKS &&
    newZoneId !== undefined &&
    !includesId(NEW_ZONES_WITHOUT_PACKS, newZoneId) &&
    roamingPacks !== undefined;
  if (hasPacks) {
    const { eligiblePricePlans: plans, roamingPacksList = [] } = roamingPacks;
    const plan = activeOffersList?.pricePlan?.offerId;
    if (!plans || plan === undefined) return { packs: [] };
    if (includesId(plans, plan)) return { packs: roamingPacksList.filter(({ zone }) => includesId([zone], newZoneId)) };
  }
  const rates = zonesList.find((zone) => includesId([zone.zoneId], zoneId));
  return rates && { rates };
}
