import { StyleSheet } from 'react-native';
import { Spacing } from '../../Theme/AppTheme';
import { TILE_HEIGHTS } from '../../Theme/sizes';

/** Where tiles stand. A tile grows beyond its place when the system's large fonts need it. */
export const layoutStyles = StyleSheet.create({
  /** Across the screen. */
  page: {
    minHeight: TILE_HEIGHTS.consumption + Spacing.tiles,
    paddingHorizontal: Spacing.screen,
    paddingVertical: Spacing.tiles / 2,
  },
  /** One of two, side by side. */
  column: { flex: 1, gap: Spacing.tiles },
  whole: { flexGrow: 1 },
  /** One of two, one above the other. */
  half: { flexGrow: 1, minHeight: (TILE_HEIGHTS.payment - Spacing.tiles) / 2 },
});
