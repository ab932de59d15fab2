import { useWindowDimensions } from 'react-native';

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

/** Multiply a font size by this factor, so that the system enlarges the text by `maxScale` at most. */
export const useFontSizeFactor = (maxScale: number) => Math.min(1, maxScale / useWindowDimensions().fontScale);
