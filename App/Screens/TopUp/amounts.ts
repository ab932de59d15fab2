import { costControlTexts } from '../../Localisation/costControlTexts';
import type { OfferBalance, OfferBenefit } from '../../Store/prepaidOffers';
import { parseAmount } from '../../Store/schema';

/** Their names say that they have no end. */
const OWN_NETWORK_BENEFIT_IDS = [1000099, 10000100];
export const isOwnNetwork = ({ id }: OfferBenefit) => OWN_NETWORK_BENEFIT_IDS.includes(Number(id));

/** What is left of a benefit; nothing for a unit that isn't known. */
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

/** Of each kind of balance, what makes one of what is shown, and the unit behind it. */
const UNITS: Record<string, [size: number, unit: string]> = { voice: [60, ''], sms: [1, ''], data: [1024, ' MB'] };

/** "10/20", and how much of the bar that fills: there is none where either isn't known. */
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
