import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Touchable, type TouchableProps } from './Touchable';

interface Props extends Omit<TouchableProps, 'accessibilityLabel' | 'pressedStyle'> {
  /** What a screen reader says. */
  label: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A drawing to press, such as a cross. However small it is, a finger finds a full-sized target. */
export const IconButton = ({ label, style, ...rest }: Props) => (
  <Touchable {...rest} accessibilityLabel={label} pressedStyle={styles.pressed} style={[styles.target, style]} />
);

const styles = StyleSheet.create({
  target: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.4 },
});
