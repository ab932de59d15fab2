import { StyleSheet, Text } from 'react-native';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { TemplateTheme } from '../../Theme/TemplateTheme';
import { Touchable } from '../Controls/Touchable';

interface Props {
  label: string;
  value?: string;
  placeholder: string;
  hasError?: boolean;
  disabled?: boolean;
  /** Grey, but it can still be opened. */
  isPale?: boolean;
  onPress: () => void;
  testID?: string;
}

const { redError, steel } = TemplateTheme.Colors;

/** Looks like a text field; a press opens what its value is chosen from. */
export function PickerField({ label, value, placeholder, hasError, disabled, isPale, onPress, testID }: Props) {
  const color = disabled || (isPale && !hasError) ? '#bfbfbf' : hasError ? redError : Colors.qlSteel;
  return (
    <Touchable
      testID={testID}
      disabled={disabled}
      accessibilityLabel={`${label}, ${value || placeholder}`}
      onPress={onPress}
      pressedStyle={styles.pressed}
      style={[styles.field, { borderColor: color }, hasError && styles.wrong]}
    >
      <Text style={[styles.label, { color }]}>{label}</Text>
      <Text numberOfLines={1} style={[styles.value, !value && styles.placeholder]}>
        {value || placeholder}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  field: {
    minHeight: 56,
    marginTop: 20,
    paddingVertical: 6,
    paddingHorizontal: 15,
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 6,
    backgroundColor: Colors.qlWhite,
  },
  wrong: { borderWidth: 2, paddingVertical: 5, paddingHorizontal: 14 },
  pressed: { opacity: 0.9 },
  label: { ...Fonts.quorvel.regular, fontSize: 13.5, lineHeight: 18 },
  value: { ...Fonts.quorvel.regular, fontSize: 18, lineHeight: 24, color: Colors.qlSteel },
  placeholder: { color: steel },
});
