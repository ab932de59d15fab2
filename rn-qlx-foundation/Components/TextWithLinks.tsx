import { Platform, Text, type TextProps } from 'react-native';

/** Text that contains links, which can also be opened with a keyboard. */
export const TextWithLinks = (props: TextProps) => <Text {...props} {...KEYBOARD_PROPS} />;

const KEYBOARD_PROPS = Platform.select({
  android: { accessible: true }, // otherwise, a keyboard doesn't reach the links
  web: {
    // React Native for Web only opens them with a mouse.
    onKeyDown: ({ key, target }: KeyboardEvent) => key === 'Enter' && (target as HTMLElement).click(),
  },
});
