import { costControlTexts } from '../../Localisation/costControlTexts';
import { readAmount } from '../../Store/check';
import type { OfferBalance, OfferBenefit } from '../../Store/prepaidOffers';

const number = (value: unknown) => readAmount(value) ?? 0;

/** Their names say that they have no end. */
const SAYS_SO = [1000099, 10000100];
export const isOwnNetwork = ({ id }: OfferBenefit) => SAYS_SO.includes(Number(id));

/** What is left of a benefit; nothing for a unit that isn't known. */
export function benefitAmount(benefit: OfferBenefit): string {
  const remaining = number(benefit.remainingAmount);
  switch (benefit.amountUnit) {
    case 'num':
      return `${Math.round(remaining)}`;
    case 'sec':
      return `${Math.round(remaining / 60)}`;
    case 'kb':
      return `${Math.round(remaining / 1024)} MB`;
    case 'mb':
      return `${Math.round(remaining)} MB`;
    case 'unl':
      return isOwnNetwork(benefit) ? '' : costControlTexts.unlimited;
    default:
      return '';
  }
}

/** Of each kind of balance, what makes one of what is shown, and the unit behind it. */
const UNITS: Record<string, [size: number, unit: string]> = { voice: [60, ''], sms: [1, ''], data: [1024, ' MB'] };

/** "10/20", and how much of the bar that fills. */
export function balanceAmounts({ balanceType = '', balanceRemaining, balanceTotal }: OfferBalance) {
  const [remaining, total] = [number(balanceRemaining), number(balanceTotal)];
  const percent = total > 0 ? Math.min(100, (100 * remaining) / total) : 0;
  const known = UNITS[balanceType];
  if (!known) return { text: '', percent };
  const [size, unit] = known;
  const shown = [remaining, ...(total > 0 ? [total] : [])].map((value) => Math.round(value / size));
  return { text: `${shown.join('/')}${unit}`, percent };
}
