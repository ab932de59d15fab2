import { Platform, type ViewStyle } from 'react-native';

/** For scroll views behind a bar of this height. Makes browsers scroll focused elements above the bar. */
export const getFocusScrollPadding = (height: number): ViewStyle | undefined =>
  Platform.OS === 'web' ? ({ scrollPaddingBottom: height } as ViewStyle) : undefined;
