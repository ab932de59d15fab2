/** Length of a Romanian number, including the leading 0. */
export const PHONE_LENGTH = 10;

/** Adds the country code 40, which the gateway requires. Returns numbers in other formats unchanged. */
export function convertMsisdn<T extends string | undefined>(number: T) {
  if (number?.length === 10 && number.startsWith('0')) return `4${number}`;
  if (number?.length === 9 && /^[67]/.test(number)) return `40${number}`;
  return number;
}

/** "40722000111" → "0722000111" */
export const toNationalNumber = (number = '') => number.replace(/^4/, '');

/**
 * "+40 722 000 111" or "+40 (0)722 000 111" → "0722000111". Also converts the first digits of "0040 722 000 111" and
 * "40 0722 000 111", so that they can be typed into a field for ten digits. But "400…" only if it is too long for a postal
 * code or a number without country code.
 */
export const normalizeContactNumber = (number: string) =>
  number.replace(/\D/g, '').replace(/^(00400?|400(?=\d{8,9}$)|40(?=\d{9}$))(?=[1-9])/, '0');

/** Whether calls to this number are possible. "0044…" is the beginning of a foreign number. */
export const isRomanianNumber = (number: string) => /^0[236789]\d{8}$/.test(number);

export const isMobileNumber = (number: string) => /^0[67]\d{8}$/.test(number);
