import type { PropsWithChildren } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

type Props = PropsWithChildren<{
  /** What a screen reader says. */
  label: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}>;

/** A drawing to press, such as a cross. However small it is, a finger finds a full-sized target. */
export const IconButton = ({ label, onPress, style, testID, children }: Props) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    testID={testID}
    onPress={onPress}
    style={({ pressed }) => [styles.target, pressed && styles.pressed, style]}
  >
    {children}
  </Pressable>
);

const styles = StyleSheet.create({
  target: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.4 },
});
