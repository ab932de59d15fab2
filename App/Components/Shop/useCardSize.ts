import { useWindowDimensions } from 'react-native';
import { Spacing } from '../../Theme/AppTheme';

/** The size of one of two cards beside each other. Its height grows with the phone's text size. */
export function useCardSize() {
  const { width, fontScale } = useWindowDimensions();
  return { width: (width - 2 * Spacing.screen - Spacing.tiles) / 2, height: Math.round(158 + 152 * fontScale) };
}
