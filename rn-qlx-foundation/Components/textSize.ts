import { useWindowDimensions } from 'react-native';

/** By how much the phone's owner has enlarged all texts, but no more than `most`: for sizes that grow with a text. */
export const useFontScale = (most = Number.POSITIVE_INFINITY) => Math.min(most, useWindowDimensions().fontScale);

/** To multiply a font size by, so that its letters grow to `most` times their size and no further. */
export const useFontSizeFactor = (most: number) => Math.min(1, most / useWindowDimensions().fontScale);
