import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { useScreenWidth } from 'rn-qlx-foundation/Components/useScreenWidth';
import { Spacing } from '../../Theme/AppTheme';

/** Size of a card in a two-column grid. The height grows with the system's text size. */
export function useCardSize() {
  const width = useScreenWidth();
  const fontScale = useFontScale(1.5); // like `CompactText`
  return { width: (width - 2 * Spacing.screen - Spacing.tiles) / 2, height: Math.round(158 + 152 * fontScale) };
}
