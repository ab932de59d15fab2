import { dateFormatter } from '../../Localisation/dates';
import type { SavedCard } from '../../Store/payment';

/**
 * Returns "05/2027". Takes the month from the text if possible, because parsing would convert the last second of May
 * from UTC to June.
 */
export function formatExpiryMonth({ cardExpirationDate = '' }: SavedCard) {
  const written = /^(\d{4})-(\d\d)/.exec(cardExpirationDate);
  return written ? `${written[2]}/${written[1]}` : dateFormatter(cardExpirationDate, 'MM/YYYY');
}

/** "****1234" → "1234" */
export const lastDigitsOf = ({ cardNumberMasked = '' }: SavedCard) => cardNumberMasked.replace('****', '');
