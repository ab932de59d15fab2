import { Platform, type ViewStyle } from 'react-native';

/** For what scrolls behind a bar of this height: in a browser, what the keyboard reaches comes to stand above it. */
export const getFocusScrollPadding = (height: number): ViewStyle | undefined =>
  Platform.OS === 'web' ? ({ scrollPaddingBottom: height } as ViewStyle) : undefined;
