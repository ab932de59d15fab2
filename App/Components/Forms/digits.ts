import type { TextInputProps } from 'react-native';
import { normalizeContactNumber } from '../../Customer/msisdn';

/**
 * Converts a pasted number, such as "+40 733 000 222", to the digits that fit into a field. Keeps the plus of foreign
 * numbers, so that they can't be mistaken for Romanian ones.
 */
export function toDigits(text: string, maxDigits = Number.POSITIVE_INFINITY) {
  const digits = text.replace(/\D/g, '');
  const national = digits.length > maxDigits ? normalizeContactNumber(digits) : digits;
  const plus = national === digits && text.trimStart().startsWith('+') ? '+' : '';
  return plus + national.slice(0, maxDigits);
}

type Field = Pick<TextInputProps, 'keyboardType' | 'maxLength' | 'onChangeText' | 'value'>;

/**
 * Returns props for text fields that accept only digits. They replace `maxLength`, because the system would cut off a
 * pasted number before its spaces are removed.
 */
export const getDigitInputProps = ({
  keyboardType,
  maxLength,
  onChangeText,
  value,
}: Field): Partial<Field> | undefined =>
  keyboardType === 'numeric' || keyboardType === 'number-pad'
    ? {
        maxLength: undefined,
        onChangeText(text) {
          const digits = toDigits(text, maxLength);
          if (digits !== value) onChangeText?.(digits); // unchanged if the field was already full
        },
      }
    : undefined;
