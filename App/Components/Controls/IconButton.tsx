import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { GuardedTouchable, type TouchableProps } from './Touchable';

interface Props extends Omit<TouchableProps, 'accessibilityLabel' | 'pressedStyle'> {
  /** For screen readers only. */
  label: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Icon-only button with a full-size touch target. */
export const IconButton = ({ label, style, ...rest }: Props) => (
  <GuardedTouchable
    {...rest}
    appearance={`${label} ${rest['aria-expanded']}`}
    accessibilityLabel={label}
    pressedStyle={styles.pressed}
    style={[styles.target, style]}
  />
);

const styles = StyleSheet.create({
  target: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.4 },
});
