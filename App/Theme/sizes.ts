import { PixelRatio } from 'react-native';
import { DEVICE_HEIGHT, DEVICE_WIDTH, IS_ANDROID_DEVICE } from './device';

/** Converts a percentage of the window's height, measured once at startup, to points. */
export const calcHeight = (percent: number) => PixelRatio.roundToNearestPixel((DEVICE_HEIGHT * percent) / 100);
export const calcWidth = (percent: number) => PixelRatio.roundToNearestPixel((DEVICE_WIDTH * percent) / 100);

/** Scales a font size that was designed for a window 320 points wide. */
export const normalize = (size: number) =>
  Math.round(PixelRatio.roundToNearestPixel((size * DEVICE_WIDTH) / 320)) - (IS_ANDROID_DEVICE ? 2 : 0);

const isLow = DEVICE_HEIGHT < 600;

/**
 * Minimum heights of the dashboard's tiles. They never get too small for their text, and tiles grow with the system's
 * font size.
 */
export const TILE_HEIGHTS = {
  consumption: Math.max(176, calcHeight(isLow ? 30 : 23)),
  payment: Math.max(192, calcHeight(isLow ? 30 : 22.8)),
};
