import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

export interface TouchableProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  pressedStyle?: StyleProp<ViewStyle>;
  /** What it was pressed for is under way: it takes no second press. */
  isBusy?: boolean;
}

/** What all buttons and rows that can be pressed have in common. */
export const Touchable = ({ style, pressedStyle = styles.pressed, isBusy, disabled, ...rest }: TouchableProps) => (
  <Pressable
    accessibilityRole="button"
    aria-busy={isBusy}
    {...rest}
    disabled={disabled || isBusy}
    style={({ pressed }) => [style, pressed && pressedStyle]}
  />
);

const styles = StyleSheet.create({ pressed: { opacity: 0.7 } });
