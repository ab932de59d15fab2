import { Platform, type StyleProp, StyleSheet, type TextStyle, useWindowDimensions } from 'react-native';

/** Returns the system's font scale, limited to `maxScale`. For sizes that grow with their text. */
export const useFontScale = (maxScale = Number.POSITIVE_INFINITY) =>
  Math.min(maxScale, useWindowDimensions().fontScale);

/**
 * Whether buttons that don't scroll would take most of the screen: in a window that is low for its text size, such as in
 * split screen or on a phone held sideways, or with text as large as in the phones' accessibility settings.
 */
export function useIsRoomScarce() {
  const { height, fontScale } = useWindowDimensions();
  return height < 560 * fontScale || fontScale >= 1.5;
}

/**
 * Multiply a font size by this factor, so that the system enlarges the text by `maxScale` at most. Only for small text; for
 * amounts and titles, see `useLimitedTextSize`.
 */
export const useFontSizeFactor = (maxScale: number) => Math.min(1, maxScale / useWindowDimensions().fontScale);

/**
 * Returns props for a text that the system enlarges by `maxScale` at most. Beyond that, phones must not scale the text
 * themselves: Android 14 hardly enlarges large text, so dividing its size by the full scale would shrink it.
 */
export function useLimitedTextSize(maxScale: number, style: StyleProp<TextStyle>) {
  const { fontScale } = useWindowDimensions();
  if (fontScale <= maxScale) return { style };
  const { fontSize = 16, lineHeight } = StyleSheet.flatten(style) ?? {};
  const factor = Platform.OS === 'web' ? maxScale / fontScale : maxScale; // browsers ignore `allowFontScaling`
  const size = { fontSize: fontSize * factor, lineHeight: lineHeight && lineHeight * factor };
  return { allowFontScaling: false, style: [style, size] };
}
