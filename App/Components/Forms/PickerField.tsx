import { StyleSheet, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { CompactText } from '../Controls/CompactText';
import { GuardedTouchable } from '../Controls/Touchable';

export interface PickerFieldProps {
  label: string;
  value?: string;
  /** Shown while there is no value. Without it, the label takes its place. */
  placeholder?: string;
  hasError?: boolean;
  disabled?: boolean;
  /** Grey, but still opens. */
  isDimmed?: boolean;
  onPress: () => void;
  testID?: string;
}

/** Looks like a text field, but a tap opens a picker. */
export function PickerField({
  label,
  value,
  placeholder,
  hasError,
  disabled,
  isDimmed,
  onPress,
  testID,
}: PickerFieldProps) {
  const displayedText = value || placeholder;
  const color = disabled || (isDimmed && !hasError) ? Colors.disabledGrey : hasError ? Colors.redError : Colors.qlSteel;
  return (
    <GuardedTouchable
      appearance={label}
      testID={testID}
      disabled={disabled}
      accessibilityLabel={displayedText ? `${label}, ${displayedText}` : label}
      onPress={onPress}
      pressedStyle={styles.pressed}
      style={[styles.field, { borderColor: color }, hasError && styles.wrong]}
    >
      <View style={styles.texts}>
        {displayedText && <CompactText style={[styles.label, { color }]}>{label}</CompactText>}
        <CompactText
          style={[styles.value, !value && disabled && styles.disabled, !displayedText && hasError && { color }]}
        >
          {displayedText || label}
        </CompactText>
      </View>
      <LineGlyph name="arrow-down" size={20} color={color} />
    </GuardedTouchable>
  );
}

const styles = StyleSheet.create({
  field: {
    minHeight: 56,
    marginTop: 20,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 6,
    paddingHorizontal: 15,
    borderWidth: 1,
    borderRadius: 6,
    backgroundColor: Colors.qlWhite,
  },
  wrong: { borderWidth: 2, paddingVertical: 5, paddingHorizontal: 14 },
  pressed: { opacity: 0.9 },
  texts: { flex: 1 },
  label: { ...Fonts.quorvel.regular, fontSize: 13.5, lineHeight: 18 },
  value: { ...Fonts.quorvel.regular, fontSize: 18, lineHeight: 24, color: Colors.qlSteel },
  disabled: { color: Colors.qlIron },
});
