import { StyleSheet } from 'react-native';
import { TILE_HEIGHTS } from '../../Theme/sizes';

/** Around the tiles, and between them. */
export const MARGIN = 14;
export const GAP = 10;

/** Where tiles stand. A tile grows beyond its place when the system's large fonts need it. */
export const places = StyleSheet.create({
  /** Across the screen. */
  page: { minHeight: TILE_HEIGHTS.consumption + MARGIN, paddingHorizontal: MARGIN, paddingVertical: MARGIN / 2 },
  whole: { flexGrow: 1 },
  /** One of two, one above the other. */
  half: { flexGrow: 1, minHeight: (TILE_HEIGHTS.payment - GAP) / 2 },
});
