import { useWindowDimensions } from 'react-native';
import { IS_IOS_DEVICE } from '../../Theme/device';

/** What the panel leaves free on either side. */
export const TRAY_INSET = 7;

/** The panel's film: 360 by 465 points. Closed, a bar with a notch in its middle shows; open, it has risen by so much. */
const FILM = { width: 360, height: 465, bar: 68, rise: 390, notch: 112 };

/** As wide as the window, unless the open panel would then rise beyond its top edge. */
export function useTraySize() {
  const window = useWindowDimensions();
  const width = Math.min(window.width, Math.round(0.7 * window.height));
  const sized = (length: number) => Math.round((length * (width - 2 * TRAY_INSET)) / FILM.width);
  return {
    width,
    height: sized(FILM.height),
    bar: sized(FILM.bar),
    rise: sized(FILM.rise),
    notch: sized(FILM.notch),
    kiru: width / 5.294,
  };
}

/** How long the parts of the tray take to their places, in milliseconds. */
export const TIMES = {
  panel: { opening: 400, closing: IS_IOS_DEVICE ? 200 : 500 },
  sheet: 333,
  cards: 180,
  /** The old sub-tray goes before the new one comes. */
  change: IS_IOS_DEVICE ? 140 : 90,
};
