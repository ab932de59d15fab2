import type { TextInputProps } from 'react-native';
import { normalizeContactNumber, PHONE_LENGTH } from '../../Customer/msisdn';
import { toLatinDigits } from '../../Localisation/latinDigits';

/**
 * Converts a pasted number, such as "+40 733 000 222", to the digits that fit into a field. Foreign phone numbers stay
 * complete, because the first ten digits could be mistaken for a Romanian number.
 */
export function toDigits(text: string, maxDigits = Number.POSITIVE_INFINITY) {
  const digits = toLatinDigits(text).replace(/\D/g, '');
  const national = digits.length > maxDigits ? normalizeContactNumber(digits) : digits;
  const plus = national === digits && text.trimStart().startsWith('+') ? '+' : '';
  const isForeign = maxDigits === PHONE_LENGTH && !/^0[1-9]/.test(national);
  return plus + (isForeign ? national : national.slice(0, maxDigits));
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
      const digits = toDigits(text, maxLength);
      if (digits !== value) onChangeText?.(digits); // unchanged if the field was already full
    },
  };
}
