/**
 * Don't make the separator in the repeated groups optional, and don't repeat the last group: long invalid texts would
 * block the app for seconds.
 */
const EMAIL_PATTERN = /^\w+([.+-]\w+)*@\w+([.-]\w+)*\.[a-z]{2,}$/i;

export const isEmail = (text: string) => EMAIL_PATTERN.test(text);

const BILLING_EMAIL_PATTERN = /^[a-zA-Z0-9.!#$%&'*+/=?^_`{|}~-]+@[a-zA-Z0-9-]+(?:\.[a-zA-Z0-9-]+)*$/;

/** Accepts more characters than `isEmail`, such as an apostrophe. Used for paying another customer's bill. */
export const isBillingEmail = (text: string) => BILLING_EMAIL_PATTERN.test(text);

const CNP = /^[1-9](\d\d)(\d\d)(\d\d)\d{6}$/;
const WEIGHTS = [2, 7, 9, 1, 4, 6, 3, 5, 8, 2, 7, 9];

/**
 * Whether the text is a valid Romanian personal code (CNP). Ignores the county, because codes issued since 2024 have
 * none.
 */
export function isCnp(code: string) {
  const [, year, month, day] = CNP.exec(code)?.map(Number) ?? [];
  const isBirthday = new Date(2000 + year, month - 1, day).getDate() === day && month >= 1 && month <= 12;
  const checkDigit = WEIGHTS.reduce((sum, weight, position) => sum + weight * Number(code[position]), 0) % 11;
  return isBirthday && Number(code[12]) === (checkDigit === 10 ? 1 : checkDigit);
}
