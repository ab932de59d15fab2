/** Formats 9.5 as "9.50". Returns 0, null and undefined unchanged. */
export const amountFormat = <Amount extends number | null | undefined>(amount: Amount) =>
  amount ? amount.toFixed(2) : amount;

/** Formats 9 as "9€". Some texts of the top-up and the shop have a space before the "€" and don't use it. */
export const formatEuros = (amount: number | string = '') => `${amount}€`;

/** How screen readers say a crossed-out price. */
export const insteadOf = (price: string) => `în loc de ${price}`;

/** Shown instead of an unknown price. Without a price, nothing can be bought. */
export const NO_PRICE = 'Preț indisponibil';
