import { useWindowDimensions } from 'react-native';

/** By how much the phone's owner has enlarged all texts, but no more than `maxScale`: for sizes that grow with a text. */
export const useFontScale = (maxScale = Number.POSITIVE_INFINITY) =>
  Math.min(maxScale, useWindowDimensions().fontScale);

/** To multiply a font size by, so that its letters grow to `maxScale` times their size and no further. */
export const useFontSizeFactor = (maxScale: number) => Math.min(1, maxScale / useWindowDimensions().fontScale);
