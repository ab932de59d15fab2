import { Platform, Text, type TextProps } from 'react-native';

/** Text that contains links. On Android, a keyboard only reaches them if the text itself can have the focus. */
export const TextWithLinks = (props: TextProps) => (
  <Text {...props} accessible={Platform.OS === 'android' || undefined} />
);
