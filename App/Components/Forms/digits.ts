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
 * Converts typed or pasted text, such as "+40 733 000 222", to the digits that fit into a field. Returns `previous` if
 * the user types more than fits. Returns no digits if a phone number would be cut off to a valid one, because that
 * could be another person's.
 */
export function toDigits(text: string, maxDigits = Number.POSITIVE_INFINITY, previous = '') {
  const digits = toLatinDigits(text).replace(/\D/g, '');
  const national = maxDigits === PHONE_LENGTH ? normalizeContactNumber(digits) : digits;
  const plus = national === digits && text.trimStart().startsWith('+') ? '+' : '';
  const complete = plus + national;
  // A long number from the contacts can be shortened.
  if (national.length <= maxDigits || complete.length < previous.length) return complete;
  // Not only if `previous` is full: on a busy phone, it may lack the last digits, because they haven't rendered yet.
  if (previous && isExtended(previous, complete)) return previous;
  const fitting = plus + national.slice(0, maxDigits);
  return isRomanianNumber(fitting) ? '' : fitting;
}

type Field = Pick<TextInputProps, 'keyboardType' | 'maxLength' | 'onChangeText' | 'value'>;

/**
 * Returns props that convert all digits in a text field to Latin ones. With a number pad, they also replace `maxLength`,
 * because the system would cut off a pasted number before its spaces are removed.
 */
export function getDigitInputProps({ keyboardType, maxLength, onChangeText, value }: Field): Partial<Field> {
  if (keyboardType !== 'numeric' && keyboardType !== 'number-pad')
    return { onChangeText: (text) => onChangeText?.(toLatinDigits(text)) };
  return {
    maxLength: undefined,
    onChangeText(text) {
      const digits = toDigits(text, maxLength, value);
      if (digits !== value) onChangeText?.(digits); // unchanged if the field was already full
    },
  };
}
