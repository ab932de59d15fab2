import { useWindowDimensions } from 'react-native';
import { Spacing } from '../../Theme/AppTheme';

/** Size of a card in a two-column grid. The height grows with the system's text size. */
export function useCardSize() {
  const { width, fontScale } = useWindowDimensions();
  return { width: (width - 2 * Spacing.screen - Spacing.tiles) / 2, height: Math.round(158 + 152 * fontScale) };
}
