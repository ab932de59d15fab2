import type { TextInputProps } from 'react-native';
import { isRomanianNumber, normalizeContactNumber, PHONE_LENGTH } from '../../Customer/msisdn';
import { toLatinDigits } from '../../Localisation/latinDigits';

/** Whether `text` is `previous` with additional characters, as after typing into a field. */
function isExtended(previous: string, text: string) {
  let found = 0;
  for (const character of text) if (character === previous[found]) found++;
  return found === previous.length;
}

/**
 * A number with its separators, such as "+40 (0)722-000-111". A text may contain several: "Cod: 12345678901234. Credit: 10
 * EUR".
 */
const NUMBER = /\+?\d(?:(?:(?!\. )[ \u00a0()./-])*\d)*/g;

function readNumber(text: string, maxDigits: number) {
  const digits = text.replace(/\D/g, '');
  const national = maxDigits === PHONE_LENGTH ? normalizeContactNumber(digits) : digits;
  return national === digits && text.trimStart().startsWith('+') ? `+${digits}` : national;
}

/**
 * Converts typed or pasted text, such as "+40 733 000 222", to the digits that fit into a field. If the text contains other
 * numbers, too, returns the only one with the right length. Returns `previous` if the user types more than fits. Returns
 * no digits if a phone number would be cut off to a valid one, because that could be another person's.
 */
export function toDigits(text: string, maxDigits = Number.POSITIVE_INFINITY, previous = '') {
  const latinText = toLatinDigits(text);
  const numbers = (latinText.match(NUMBER) ?? []).map((number) => readNumber(number, maxDigits));
  const [fittingNumber, ...others] = new Set(numbers.filter(({ length }) => length === maxDigits));
  if (fittingNumber && others.length === 0) return fittingNumber;
  const complete = readNumber(latinText, maxDigits);
  // A long number from the contacts can be shortened.
  if (complete.replace('+', '').length <= maxDigits || complete.length < previous.length) return complete;
  // Not only if `previous` is full: on a busy phone, it may lack the last digits, because they haven't rendered yet.
  if (previous && isExtended(previous, complete)) return previous;
  const fitting = complete.slice(0, complete.startsWith('+') ? maxDigits + 1 : maxDigits);
  return numbers.length > 1 || isRomanianNumber(fitting) ? '' : fitting;
}

/** Characters without a width, which are copied with some email addresses. */
const INVISIBLE = /[\u00ad\u200b-\u200f\u202a-\u202e\u2060-\u2069\ufeff]/g;

type Field = Pick<TextInputProps, 'keyboardType' | 'maxLength' | 'multiline' | 'onChangeText' | 'value'>;

/**
 * Returns props that convert all digits in a text field to Latin ones, and remove the blanks around an email address,
 * because keyboards add one to an address that they suggest. A blank inside stays, because "ion pop@…" without it may be
 * another person's address. With a number pad, the props also replace `maxLength`, because the system would cut off a
 * pasted number before its spaces are removed.
 */
export function getFilterProps({ keyboardType, maxLength, multiline, onChangeText, value }: Field): Partial<Field> {
  if (keyboardType === 'email-address')
    return { onChangeText: (text) => onChangeText?.(toLatinDigits(text).replace(INVISIBLE, '').trim()) };
  if (keyboardType !== 'numeric' && keyboardType !== 'number-pad')
    // Android keeps the line breaks of an address that it fills in, even if the field has only one line.
    return { onChangeText: (text) => onChangeText?.(toLatinDigits(multiline ? text : text.replace(/\n/g, ' '))) };
  return {
    maxLength: undefined,
    onChangeText(text) {
      const digits = toDigits(text, maxLength, value);
      if (digits !== value) onChangeText?.(digits); // unchanged if the field was already full
    },
  };
}
