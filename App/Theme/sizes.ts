import { PixelRatio } from 'react-native';
import { DEVICE_HEIGHT, DEVICE_WIDTH, IS_ANDROID_DEVICE } from './device';

/** A percentage of the window, whose size is read once, at the start. */
export const calcHeight = (percent: number) => PixelRatio.roundToNearestPixel((DEVICE_HEIGHT * percent) / 100);
export const calcWidth = (percent: number) => PixelRatio.roundToNearestPixel((DEVICE_WIDTH * percent) / 100);

/** A font size drawn for a window 320 points wide. */
export const normalize = (size: number) =>
  Math.round(PixelRatio.roundToNearestPixel((size * DEVICE_WIDTH) / 320)) - (IS_ANDROID_DEVICE ? 2 : 0);

const isLow = DEVICE_HEIGHT < 600;

/**
 * Heights of the dashboard's tiles. On a small phone they stop shrinking where their text would no longer fit; with
 * the system's large fonts they grow.
 */
export const TILE_HEIGHTS = {
  consumption: Math.max(176, calcHeight(isLow ? 30 : 23)),
  payment: Math.max(192, calcHeight(isLow ? 30 : 22.8)),
};
