import type { Country, Rates, RoamingOption, RoamingPack, Tariffs } from '../../Store/countries';
import type { RootState } from '../../Store/reducers';

type Id = string | number;
/** The files write ids as numbers or as their text. */
const includesId = (ids: (Id | undefined)[] | undefined, id?: Id) =>
  id !== undefined && (ids?.some((one) => String(one) === String(id)) ?? false);

type Offers = Pick<RootState['roamingState'], 'elligibleOffers' | 'activeOffersList'>;

/** The options that this line can buy for a journey there. */
export const getCountryOptions = (
  { RelatedOffers }: Country,
  { offersList = [] }: Tariffs,
  { elligibleOffers }: Pick<Offers, 'elligibleOffers'>,
): RoamingOption[] =>
  offersList.filter(
    ({ offerId }) =>
      includesId(RelatedOffers, offerId) &&
      includesId(
        elligibleOffers?.map((offer) => offer.offerId),
        offerId,
      ),
  );

/** The zone for which no plan has packs. */
const ZONE_WITHOUT_PACKS = '5';
const NEW_ZONES_WITHOUT_PACKS = ['0', ZONE_WITHOUT_PACKS];

/**
 * What is paid there without an option: packs for some plans, else the rates of the zone. No packs in the list:
 * there are none for the country, or the customer's own plan isn't known.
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
