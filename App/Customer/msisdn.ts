/** Digits of a Romanian number, with the 0 in front. */
export const PHONE_LENGTH = 10;

/** A phone number as the gateway wants it, with the country's 40; one of another form stays as it is. */
export function convertMsisdn<T extends string | undefined>(number: T) {
  if (number?.length === 10 && number.startsWith('0')) return `4${number}`;
  if (number?.length === 9 && number.startsWith('7')) return `40${number}`;
  return number;
}

/** A phone number as customers write it, without the country's 4. */
export const nationalNumber = (number = '') => number.replace(/^4/, '');

/** As a contact may be kept, with blanks and the country in front, in the form that customers dial. */
export const normalizeContactNumber = (number: string) => number.replace(/\D/g, '').replace(/^(00)?40(?=\d{9}$)/, '0');
