import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { IconButton } from '../../Components/Controls/IconButton';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { Colors } from '../../Theme/AppTheme';

const NEXT = { off: 'on', on: 'auto', auto: 'off' } as const;
export type FlashMode = keyof typeof NEXT;

export const FlashButton = ({ flash, onChange }: { flash: FlashMode; onChange: (next: FlashMode) => void }) => (
  <IconButton label={useAccessibilityLabels().flash[flash]} onPress={() => onChange(NEXT[flash])}>
    <LineGlyph name={`flash-${flash}`} size={28} color={Colors.qlWhite} />
  </IconButton>
);
