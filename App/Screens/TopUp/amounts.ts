import { costControlTexts } from '../../Localisation/costControlTexts';
import type { OfferBalance, OfferBenefit } from '../../Store/prepaidOffers';
import { parseAmount } from '../../Store/tools/schema';

/** The names of these benefits already contain "unlimited". */
const OWN_NETWORK_BENEFIT_IDS = [1000099, 10000100];
export const isOwnNetwork = ({ id }: OfferBenefit) => OWN_NETWORK_BENEFIT_IDS.includes(Number(id));

/** Returns an empty string for an unknown unit. */
export function formatBenefitAmount(benefit: OfferBenefit): string {
  const remaining = parseAmount(benefit.remainingAmount);
  if (benefit.amountUnit === 'unl') return isOwnNetwork(benefit) ? '' : costControlTexts.unlimited;
  if (remaining === undefined || !benefit.amountUnit) return costControlTexts.unknown;
  switch (benefit.amountUnit) {
    case 'num':
      return `${Math.round(remaining)}`;
    case 'sec':
      return `${Math.round(remaining / 60)}`;
    case 'kb':
      return `${Math.round(remaining / 1024)} MB`;
    case 'mb':
      return `${Math.round(remaining)} MB`;
    default:
      return '';
  }
}

/** Keyed by balance type: the divisor for the displayed amount, and its unit. */
const UNITS: Record<string, [size: number, unit: string]> = { voice: [60, ''], sms: [1, ''], data: [1024, ' MB'] };

/** Returns a text such as "10/20", and the remaining percentage if the total is known. */
export function formatBalance({ balanceType = '', balanceRemaining, balanceTotal }: OfferBalance) {
  const [remaining, total = 0] = [balanceRemaining, balanceTotal].map(parseAmount);
  if (remaining === undefined || !balanceType) return { text: costControlTexts.unknown };
  const percent = total > 0 ? Math.min(100, (100 * remaining) / total) : undefined;
  const displayUnit = UNITS[balanceType];
  if (!displayUnit) return { text: '', percent };
  const [size, unit] = displayUnit;
  const displayedAmounts = [remaining, ...(total > 0 ? [total] : [])].map((value) => Math.round(value / size));
  return { text: `${displayedAmounts.join('/')}${unit}`, percent };
}
