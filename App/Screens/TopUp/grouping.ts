import { readAmount } from '../../Store/check';
import type { ActiveOffer } from '../../Store/prepaidOffers';

export const isMainOffer = ({ offerCategoryCode = '' }: ActiveOffer) =>
  ['PROM', 'EXCL', 'AJUT'].includes(offerCategoryCode);

/** Offers without a priority come last. */
const priority = ({ offerPriority }: ActiveOffer) => readAmount(offerPriority) ?? Number.POSITIVE_INFINITY;
const byPriority = (one: ActiveOffer, other: ActiveOffer) =>
  priority(one) === priority(other) ? 0 : priority(one) - priority(other);

/** The main offers and the extra options, each in its order. */
export function groupOffers(offers: readonly ActiveOffer[] = []) {
  const sorted = [...offers].sort(byPriority);
  return { services: sorted.filter(isMainOffer), extraOptions: sorted.filter((offer) => !isMainOffer(offer)) };
}
