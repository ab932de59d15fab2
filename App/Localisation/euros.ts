/** "9€". Some of the top-up's and the shop's texts have a blank between: those are written where they stand. */
export const euros = (amount: number | string = '') => `${amount}€`;

/** In the place of a price that isn't known: what has none can't be bought now. */
export const NO_PRICE = 'Preț indisponibil';
