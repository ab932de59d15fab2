/** "9€". Some of the top-up's and the shop's texts have a blank between: those are written where they stand. */
export const euros = (amount: number | string = '') => `${amount}€`;
