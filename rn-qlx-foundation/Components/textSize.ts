import { useWindowDimensions } from 'react-native';

/** Returns the system's font scale, limited to `maxScale`. For sizes that grow with their text. */
export const useFontScale = (maxScale = Number.POSITIVE_INFINITY) =>
  Math.min(maxScale, useWindowDimensions().fontScale);

/**
 * Whether text is so large that buttons which don't scroll would take most of a small screen. True for the sizes in the
 * phones' accessibility settings.
 */
export const useIsTextLarge = () => useFontScale() >= 1.5;

/** Multiply a font size by this factor, so that the system enlarges the text by `maxScale` at most. */
export const useFontSizeFactor = (maxScale: number) => Math.min(1, maxScale / useWindowDimensions().fontScale);
