import { Platform, Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { isMotionReduced } from 'rn-qlx-foundation/Components/motion';

export interface TouchableProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  pressedStyle?: StyleProp<ViewStyle>;
  /** What it was pressed for is under way: it takes no second press. */
  isBusy?: boolean;
}

/** What all buttons and rows that can be pressed have in common: under the finger they give way a little. */
export const Touchable = ({ style, pressedStyle = styles.pressed, isBusy, disabled, ...rest }: TouchableProps) => (
  <Pressable
    accessibilityRole="button"
    aria-busy={isBusy}
    {...(Platform.OS === 'web' && getSpaceKeyHandler(rest))}
    {...rest}
    disabled={disabled || isBusy}
    style={({ pressed }) => [style, pressed && !isMotionReduced() && styles.givingWay, pressed && pressedStyle]}
  />
);

/** In a browser only buttons hear the space bar by themselves. */
const getSpaceKeyHandler = ({ accessibilityRole, onPress }: TouchableProps) =>
  (accessibilityRole === 'checkbox' || accessibilityRole === 'radio') && {
    onKeyDown(event: KeyboardEvent) {
      if (event.key !== ' ') return;
      event.preventDefault(); // it would scroll the page
      onPress?.(event as never);
    },
  };

const styles = StyleSheet.create({ pressed: { opacity: 0.7 }, givingWay: { transform: [{ scale: 0.98 }] } });
