import { dateFormatter } from '../../Localisation/dates';
import type { SavedCard } from '../../Store/payment';

/** "05/2027". The last second of May in Greenwich is June here: the month is taken as it is written. */
export function formatExpiryMonth({ cardExpirationDate = '' }: SavedCard) {
  const written = /^(\d{4})-(\d\d)/.exec(cardExpirationDate);
  return written ? `${written[2]}/${written[1]}` : dateFormatter(cardExpirationDate, 'MM/YYYY');
}

/** Of "****1234" the digits. */
export const lastDigitsOf = ({ cardNumberMasked = '' }: SavedCard) => cardNumberMasked.replace('****', '');
