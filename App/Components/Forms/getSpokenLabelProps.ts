import { Platform, type TextInputProps } from 'react-native';

/**
 * TalkBack doesn't read the label of a field that contains text, but its placeholder, which is invisible then. It is
 * transparent, so that it doesn't appear for a moment when the field is cleared.
 */
export const getSpokenLabelProps = (label?: string, value?: string): TextInputProps | false =>
  Platform.OS === 'android' && !!label && !!value && { placeholder: label, placeholderTextColor: 'transparent' };
