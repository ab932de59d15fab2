import { StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { useFactorUpTo } from 'rn-qlx-foundation/Components/textSize';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { TemplateTheme } from '../../Theme/TemplateTheme';
import { Touchable } from '../Controls/Touchable';

export interface PickerFieldProps {
  label: string;
  value?: string;
  /** Without one the label takes its place. */
  placeholder?: string;
  hasError?: boolean;
  disabled?: boolean;
  /** Grey, but it can still be opened. */
  isPale?: boolean;
  hasArrow?: boolean;
  onPress: () => void;
  testID?: string;
}

/** Times as large as drawn, as in the text fields around it. */
const MOST = 1.5;

const { redError, steel } = TemplateTheme.Colors;

/** Looks like a text field; a press opens what its value is chosen from. */
export function PickerField({
  label,
  value,
  placeholder,
  hasError,
  disabled,
  isPale,
  hasArrow,
  onPress,
  testID,
}: PickerFieldProps) {
  const shown = value || placeholder;
  const factor = useFactorUpTo(MOST);
  const color = disabled || (isPale && !hasError) ? '#bfbfbf' : hasError ? redError : Colors.qlSteel;
  return (
    <Touchable
      testID={testID}
      disabled={disabled}
      accessibilityLabel={shown ? `${label}, ${shown}` : label}
      onPress={onPress}
      pressedStyle={styles.pressed}
      style={[styles.field, { borderColor: color }, hasError && styles.wrong]}
    >
      <View style={styles.words}>
        {shown && (
          <Text style={[styles.label, { fontSize: 13.5 * factor, lineHeight: 18 * factor, color }]}>{label}</Text>
        )}
        <Text
          style={[
            styles.value,
            { fontSize: 18 * factor, lineHeight: 24 * factor },
            !value && (placeholder || disabled) && styles.placeholder,
            !shown && hasError && { color },
          ]}
        >
          {shown || label}
        </Text>
      </View>
      {hasArrow && <LineGlyph name="arrow-down" size={20} color={color} />}
    </Touchable>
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
  words: { flex: 1 },
  label: Fonts.quorvel.regular,
  value: { ...Fonts.quorvel.regular, color: Colors.qlSteel },
  placeholder: { color: steel },
});
