/** With `[.-]?` in the repeated groups a long text without "@" would block the app for seconds. */
const EMAIL_PATTERN = /^\w+([.-]\w+)*@\w+([.-]\w+)*(\.\w{2,3})+$/;

/** As the shop, the Flex plan and the top-up take it. */
export const isEmail = (text: string) => EMAIL_PATTERN.test(text);

const BILLING_EMAIL_PATTERN = /^[a-zA-Z0-9.!#$%&'*+/=?^_`{|}~-]+@[a-zA-Z0-9-]+(?:\.[a-zA-Z0-9-]+)*$/;

/** As the bills take it, which write to any address that can be written to. */
export const isBillingEmail = (text: string) => BILLING_EMAIL_PATTERN.test(text);

const CNP = /^[1-9](\d\d)(\d\d)(\d\d)\d{6}$/;
const WEIGHTS = [2, 7, 9, 1, 4, 6, 3, 5, 8, 2, 7, 9];

/** The Romanian personal code. The county is not looked at: codes given since 2024 name none. */
export function isCnp(code: string) {
  const [, year, month, day] = CNP.exec(code)?.map(Number) ?? [];
  const isBirthday = new Date(2000 + year, month - 1, day).getDate() === day && month >= 1 && month <= 12;
  const control = WEIGHTS.reduce((sum, weight, position) => sum + weight * Number(code[position]), 0) % 11;
  return isBirthday && Number(code[12]) === (control === 10 ? 1 : control);
}
