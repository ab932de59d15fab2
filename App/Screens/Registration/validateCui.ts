/** From right to left, starting next to the check digit. */
const WEIGHTS = [2, 3, 5, 7, 1, 2, 3, 5, 7];

/** Whether `value` is a valid Romanian tax code. Its last digit is a check digit. */
export function validateCui(value: number | string) {
  const digits = String(Number(String(value).replace(/\D/g, '') || Number.NaN));
  if (!/^\d{2,10}$/.test(digits)) return false;
  const [checkDigit, ...otherDigits] = [...digits].reverse().map(Number);
  const sum = otherDigits.reduce((total, digit, position) => total + digit * WEIGHTS[position], 0);
  return checkDigit === ((sum * 10) % 11) % 10;
}

/**
 * Matches "ROMÂNIA … CUI 9876544" and "9876544", but not other texts with digits, because every tenth would pass as a tax
 * code: an address such as "Str. Rozelor nr. 19, Codlea", or the company's European identifier, "ROONRC.J40/7/2018".
 */
const IS_CODE = /^\D*RO[^\d\n]*C[^\d,]*\d[\d ]*$|^\d+$/;

/** Returns the first text that contains a tax code, unchanged. */
export const findCui = (texts: string[]) => texts.find((text) => IS_CODE.test(text.toUpperCase()) && validateCui(text));
