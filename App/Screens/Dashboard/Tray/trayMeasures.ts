import { use } from 'react';
import { useWindowDimensions } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { IS_IOS_DEVICE } from '../../../Theme/device';

/** Space on either side of the panel, in points. */
export const TRAY_INSET = 7;

/** Measures of the panel's animation. While closed, only a bar with a notch is visible. It rises by `riseDistance`. */
const ANIMATION = { width: 360, height: 465, barHeight: 68, riseDistance: 390, notchWidth: 112 };

/** Distance of the assistant's button from the bottom edge, in points. */
export const KIRU_BOTTOM = 18;

/** Returns the tray's measures in points. It is as wide as the window, unless the open panel would then be too tall. */
export function useTraySize() {
  const window = useWindowDimensions();
  const width = Math.min(window.width, Math.round(0.7 * window.height));
  const scale = (length: number) => Math.round((length * (width - 2 * TRAY_INSET)) / ANIMATION.width);
  const kiru = width / 5.294;
  // Half of the inset is enough for the iPhone's home indicator.
  const bottomInset = (use(SafeAreaInsetsContext)?.bottom ?? 0) / (IS_IOS_DEVICE ? 2 : 1);
  return {
    width,
    bottomInset,
    /** Space that screens leave at the bottom for the closed tray. */
    reservedHeight: Math.round(bottomInset + KIRU_BOTTOM + kiru + 16),
    height: scale(ANIMATION.height),
    barHeight: scale(ANIMATION.barHeight),
    riseDistance: scale(ANIMATION.riseDistance),
    notchWidth: scale(ANIMATION.notchWidth),
    kiru,
  };
}

export const TRAY_DURATIONS_MS = {
  panel: { opening: 400, closing: IS_IOS_DEVICE ? 200 : 500 },
  sheet: 333,
  cards: 180,
  /** Time for hiding a sub-tray before the next one appears. */
  change: IS_IOS_DEVICE ? 140 : 90,
};
