import { StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { Toggle } from 'rn-qlx-foundation/Components/Toggle';
import { GuardedTouchable } from '../../Components/Controls/Touchable';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';

interface Props {
  /** Undefined for a service that this version of the app doesn't know. */
  label?: string;
  note?: string | null;
  isFirst: boolean;
  isOn: boolean;
  /** Whether the setting is being loaded or changed. Another change could reach the network before this one. */
  isBusy: boolean;
  /** Disables only the switch. */
  isDisabled?: boolean;
  onChange: (isOn: boolean) => void;
  /** Called when the user taps the row, but not its switch. */
  onPress?: () => void;
}

export function ServiceRow({ label = '', note, isFirst, isOn, isBusy, isDisabled, onChange, onPress }: Props) {
  const isSwitchDisabled = isBusy || isDisabled;
  return (
    <View style={[styles.row, !isFirst && styles.line]}>
      {onPress && (
        <GuardedTouchable
          // Ignore the second tap of a double tap on the switch. Otherwise it would open the row.
          appearance={`${isOn} ${isSwitchDisabled}`}
          isBusy={isBusy}
          onPress={onPress}
          accessibilityLabel={note ? `${label}, ${note}` : label}
          pressedStyle={styles.pressed}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={styles.texts} aria-hidden={onPress !== undefined}>
        <Text style={typography.body}>{label}</Text>
        {note ? <Text style={typography.note}>{note}</Text> : null}
      </View>
      <Toggle selected={isOn} disabled={isSwitchDisabled} onChange={onChange} accessibilityLabel={label} />
      {onPress && (
        <View style={styles.arrow}>
          <LineGlyph name="arrow-right" size={20} color={Colors.qlSteel} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.tiles,
    minHeight: 64,
    paddingVertical: 10,
    paddingHorizontal: Spacing.box,
  },
  line: { borderTopWidth: 1, borderTopColor: Colors.qlBorder },
  pressed: { backgroundColor: Colors.qlLilyWhite, transform: [] },
  texts: { flex: 1, pointerEvents: 'none' },
  arrow: { pointerEvents: 'none' },
});
