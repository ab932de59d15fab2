import type { Benefit, FlexOffer } from '../../Store/quoFlex';

type Offer = Pick<FlexOffer, 'productAttributes'> | null;

export const benefits = (offer: Offer): Benefit[] => [...(offer?.productAttributes ?? [])];

const countBenefitsWith = (keyword: string) => (offer: Offer) =>
  benefits(offer).filter(({ attributeValue }) => attributeValue?.includes(keyword)).length;
export const flexHave5G = countBenefitsWith('5G');
export const flexHaveRoaming = countBenefitsWith('Roaming');

/** "Internet;Trafic" → `{ kind: 'Internet', label: 'Trafic' }` */
export function parseBenefitName({ attributeName = '' }: Benefit) {
  const [kind, ...label] = attributeName.split(';');
  return { kind, label: label.join(';') };
}
