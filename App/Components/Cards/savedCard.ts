import { cardTexts } from '../../Localisation/cardTexts';
import { dateFormatter } from '../../Localisation/dates';
import { isExpired, type SavedCard } from '../../Store/payment';

/**
 * Returns a month such as "05/2027". Takes it directly from an ISO date, because the last second of May in UTC is
 * already June in Romania.
 */
export function formatExpiryMonth({ cardExpirationDate = '' }: SavedCard) {
  const match = /^(\d{4})-(\d\d)/.exec(cardExpirationDate);
  return match ? `${match[2]}/${match[1]}` : dateFormatter(cardExpirationDate, 'MM/YYYY');
}

/** "************1234" → "1234" */
export const lastDigitsOf = ({ cardNumberMasked = '' }: SavedCard) =>
  cardNumberMasked.slice(cardNumberMasked.lastIndexOf('*') + 1);

/** For screen readers, which would read "•••• 4821" as four bullets. */
export const describeCard = (card: SavedCard) =>
  [
    card.cardType,
    cardTexts.endingIn + lastDigitsOf(card),
    isExpired(card) ? cardTexts.expired : cardTexts.expires + formatExpiryMonth(card),
  ].join(', ');
