import type { Country, Rates, RoamingOption, RoamingPack, Tariffs } from '../../Store/countries';
import type { RootState } from '../../Store/reducers';

type Id = string | number;
/** The files write ids as numbers or as their text. */
const isAmong = (ids: (Id | undefined)[] | undefined, id?: Id) =>
  id !== undefined && (ids?.some((one) => String(one) === String(id)) ?? false);

type Offers = Pick<RootState['roamingState'], 'elligibleOffers' | 'activeOffersList'>;

/** The options that this line can buy for a journey there. */
export const optionsFor = (
  { RelatedOffers }: Country,
  { offersList = [] }: Tariffs,
  { elligibleOffers }: Pick<Offers, 'elligibleOffers'>,
): RoamingOption[] =>
  offersList.filter(
    ({ offerId }) =>
      isAmong(RelatedOffers, offerId) &&
      isAmong(
        elligibleOffers?.map((offer) => offer.offerId),
        offerId,
      ),
  );

/** The zone for which no plan has packs. */
const WITHOUT_PACKS = '5';
const NO_PACK_ZONES = ['0', WITHOUT_PACKS];

/**
 * What is paid there without an option: packs for some plans, else the rates of the zone. No packs in the list:
 * there are none for the country, or the customer's own plan isn't known.
 */
export function ratesFor(
  { zoneId, newZoneId }: Country,
  { zonesList = [], roamingPacks }: Tariffs,
  { activeOffersList }: Pick<Offers, 'activeOffersList'>,
  isPostpaid: boolean,
): { packs: RoamingPack[] } | { rates: Rates } | undefined {
  const hasPacks =
    isPostpaid &&
    String(zoneId) !== WITHOUT_PACKS &&
    newZoneId !== undefined &&
    !isAmong(NO_PACK_ZONES, newZoneId) &&
    roamingPacks !== undefined;
  if (hasPacks) {
    const { eligiblePricePlans: plans, roamingPacksList = [] } = roamingPacks;
    const plan = activeOffersList?.pricePlan?.offerId;
    if (!plans || plan === undefined) return { packs: [] };
    if (isAmong(plans, plan)) return { packs: roamingPacksList.filter(({ zone }) => isAmong([zone], newZoneId)) };
  }
  const rates = zonesList.find((zone) => isAmong([zone.zoneId], zoneId));
  return rates && { rates };
}
