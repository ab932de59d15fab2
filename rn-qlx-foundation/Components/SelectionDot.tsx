// Used only by the operator's other apps.
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors, useTheme } from './FoundationTheme';

interface Props {
  selected?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  selectedStyle?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
}

export function SelectionDot({ selected = false, onPress, style, selectedStyle, ...rest }: Props) {
  const { colors, isDark } = useTheme();
  const idle = isDark ? Colors.white : Colors.warm_grey_two;
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={selected}
      hitSlop={12}
      disabled={selected}
      onPress={onPress}
      {...rest}
    >
      <View style={[styles.ring, { borderColor: selected ? colors.radioButton : idle }, style]}>
        {selected && <View style={[styles.dot, { backgroundColor: colors.radioButton }, selectedStyle]} />}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  ring: {
    width: 20.1,
    height: 20.1,
    borderWidth: 1,
    borderRadius: 10.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 12.1, height: 12.1, borderRadius: 6.5 },
});
