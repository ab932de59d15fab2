import { use } from 'react';
import { useWindowDimensions } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { IS_IOS_DEVICE } from '../../Theme/device';

/** What the panel leaves free on either side. */
export const TRAY_INSET = 7;

/** The panel's film: 360 by 465 points. Closed, a bar with a notch in its middle shows; open, it has risen by so much. */
const FILM = { width: 360, height: 465, barHeight: 68, riseDistance: 390, notchWidth: 112 };

/** How far the assistant's button stands above the edge. */
export const KIRU_BOTTOM = 18;

/** As wide as the window, unless the open panel would then rise beyond its top edge. */
export function useTraySize() {
  const window = useWindowDimensions();
  const width = Math.min(window.width, Math.round(0.7 * window.height));
  const sized = (length: number) => Math.round((length * (width - 2 * TRAY_INSET)) / FILM.width);
  const kiru = width / 5.294;
  // Above an iPhone's home bar half of the free edge is enough.
  const edge = (use(SafeAreaInsetsContext)?.bottom ?? 0) / (IS_IOS_DEVICE ? 2 : 1);
  return {
    width,
    edge,
    /** What a screen leaves free at its end for the closed tray. */
    reservedHeight: Math.round(edge + KIRU_BOTTOM + kiru + 16),
    height: sized(FILM.height),
    barHeight: sized(FILM.barHeight),
    riseDistance: sized(FILM.riseDistance),
    notchWidth: sized(FILM.notchWidth),
    kiru,
  };
}

/** How long the parts of the tray take to their places, in milliseconds. */
export const TRAY_DURATIONS_MS = {
  panel: { opening: 400, closing: IS_IOS_DEVICE ? 200 : 500 },
  sheet: 333,
  cards: 180,
  /** The old sub-tray goes before the new one comes. */
  change: IS_IOS_DEVICE ? 140 : 90,
};
