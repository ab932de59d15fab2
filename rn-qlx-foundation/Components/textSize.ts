import { useWindowDimensions } from 'react-native';

/** How many times as large as drawn its letters are, where there is no room for more than `most` times. */
export const useTextScale = (most = Number.POSITIVE_INFINITY) => Math.min(most, useWindowDimensions().fontScale);

/** Times a font size: the letters follow the system's text size only up to `most` times. */
export const useFactorUpTo = (most: number) => Math.min(1, most / useWindowDimensions().fontScale);
