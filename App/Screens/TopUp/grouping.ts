import type { OwnOffer } from '../../Store/prepaidOffers';
import { parseAmount } from '../../Store/tools/schema';

/** Options have no balances, so an offer with balances but without a category counts as a main offer. */
export const isMainOffer = ({ offerCategoryCode, balances = [] }: OwnOffer) =>
  offerCategoryCode ? ['PROM', 'EXCL', 'AJUT'].includes(offerCategoryCode) : balances.length > 0;

/** Offers without a priority come last. */
const priority = ({ offerPriority }: OwnOffer) => parseAmount(offerPriority) ?? Number.POSITIVE_INFINITY;
const byPriority = (one: OwnOffer, other: OwnOffer) =>
  priority(one) === priority(other) ? 0 : priority(one) - priority(other);

export function groupOffers(offers: readonly OwnOffer[] = []) {
  const sorted = [...offers].sort(byPriority);
  return { services: sorted.filter(isMainOffer), extraOptions: sorted.filter((offer) => !isMainOffer(offer)) };
}
