import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Icon, type IconProps, type ImageSource } from './Icon';

interface Props extends Omit<PressableProps, 'style' | 'children'> {
  /** For screen readers. */
  label: string;
  image: ImageSource;
  size?: number;
  style?: StyleProp<ViewStyle>;
  icon?: Pick<IconProps, 'testID' | 'style'>;
  children?: ReactNode;
}

/** Icon-only button with a full-size touch target. */
export const IconButton = ({ label, image, size = 24, style, icon, ...rest }: Props) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    hitSlop={12}
    {...rest}
    style={({ pressed }) => [style, pressed && styles.pressed]}
  >
    <Icon name={image} size={size} {...icon} />
  </Pressable>
);

const styles = StyleSheet.create({ pressed: { opacity: 0.5 } });
