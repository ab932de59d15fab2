import { useWindowDimensions } from 'react-native';
import { Spacing } from '../../Theme/AppTheme';

/** Of a card that stands beside another one: a picture, and words that grow with the phone's letters. */
export function useCardSize() {
  const { width, fontScale } = useWindowDimensions();
  return { width: (width - 2 * Spacing.screen - Spacing.tiles) / 2, height: Math.round(158 + 152 * fontScale) };
}
