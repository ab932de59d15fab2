import { StyleSheet } from 'react-native';
import { Spacing } from '../../Theme/AppTheme';
import { TILE_HEIGHTS } from '../../Theme/sizes';

/** Positions of the tiles. Tiles have a minimum height, so that they can grow with large system fonts. */
export const layoutStyles = StyleSheet.create({
  /** Full width. */
  page: {
    minHeight: TILE_HEIGHTS.consumption + Spacing.tiles,
    paddingHorizontal: Spacing.screen,
    paddingVertical: Spacing.tiles / 2,
  },
  /** One of two columns. */
  column: { flex: 1, gap: Spacing.tiles },
  whole: { flexGrow: 1 },
  /** One of two tiles in a column. */
  half: { flexGrow: 1, minHeight: (TILE_HEIGHTS.payment - Spacing.tiles) / 2 },
});
