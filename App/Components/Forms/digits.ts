import type { TextInputProps } from 'react-native';
import { normalizeContactNumber } from '../../Customer/msisdn';

/**
 * What a field of so many digits keeps of a pasted "0733 000 222" or "+40 733 000 222". A plus that stays in front shows
 * a number of another country, which must not pass for one of ours.
 */
export function toDigits(text: string, maxDigits = Number.POSITIVE_INFINITY) {
  const digits = text.replace(/\D/g, '');
  const national = digits.length > maxDigits ? normalizeContactNumber(digits) : digits;
  const plus = national === digits && text.trimStart().startsWith('+') ? '+' : '';
  return plus + national.slice(0, maxDigits);
}

type Field = Pick<TextInputProps, 'keyboardType' | 'maxLength' | 'onChangeText' | 'value'>;

/** For a text field: where only digits are asked for, the phone's own limit would cut a pasted number in the middle. */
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
          if (digits !== value) onChangeText?.(digits); // one too many is no change
        },
      }
    : undefined;
