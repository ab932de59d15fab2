// Used only by the operator's other apps.
import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useTheme } from './FoundationTheme';
import { LineGlyph } from './LineGlyph';

interface Props extends Omit<PressableProps, 'style' | 'children'> {
  value?: boolean;
  onValueChange?: (isOn: boolean) => void;
  style?: StyleProp<ViewStyle>;
}

export function ThemedCheckBox({ value = false, onValueChange, style, ...rest }: Props) {
  const { checkBox, borderColorSeven } = useTheme().colors;
  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={value}
      hitSlop={12}
      onPress={() => onValueChange?.(!value)}
      {...rest}
      style={[
        styles.box,
        { borderColor: borderColorSeven },
        value && { backgroundColor: checkBox?.background, borderColor: checkBox?.background },
        rest.disabled && styles.disabled,
        style,
      ]}
    >
      {value && <LineGlyph name="check" size={16} color={checkBox?.mark} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { width: 20, height: 20, borderWidth: 1, borderRadius: 3, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
});
