import type { ComponentProps } from 'react';
import { Platform, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { createCollapsedProps } from 'rn-qlx-foundation/Components/collapsedState';
import { isMotionReduced } from 'rn-qlx-foundation/Components/motion';
import { createSpaceKeyProps } from 'rn-qlx-foundation/Components/spaceKey';
import { useAccidentalPressGuard } from 'rn-qlx-foundation/Components/useAccidentalPressGuard';

export interface TouchableProps extends Omit<ComponentProps<typeof Pressable>, 'style'> {
  style?: StyleProp<ViewStyle>;
  pressedStyle?: StyleProp<ViewStyle>;
  /** Ignores taps while its action is running. */
  isBusy?: boolean;
}

/** Base of all buttons and rows, with the same feedback while pressed. */
export function Touchable({ style, pressedStyle = styles.pressed, isBusy, ...rest }: TouchableProps) {
  const { accessibilityRole = 'button', onPress } = rest;
  const disabled = Boolean(rest.disabled || isBusy); // if it became undefined, Android would keep the view disabled
  return (
    <Pressable
      {...(accessibilityRole !== 'button' && createSpaceKeyProps(onPress as (() => void) | undefined, disabled))}
      {...createCollapsedProps(rest['aria-expanded'])}
      {...rest}
      accessibilityRole={accessibilityRole}
      aria-busy={isBusy}
      {...(Platform.OS === 'android' && {
        accessibilityLabel: rest.accessibilityLabel ?? '', // if it became undefined, the previous one would stay
        'aria-busy': undefined, // TalkBack would say "busy" instead of the text, and continue after loading
      })}
      disabled={disabled}
      style={({ pressed }) => [style, pressed && !isMotionReduced() && styles.givingWay, pressed && pressedStyle]}
    />
  );
}

interface GuardedTouchableProps extends TouchableProps {
  /** Must change whenever a tap would do something else. */
  appearance: string;
  onPress: () => void;
}

/**
 * Ignores taps until the user has had time to see what the control does now. Otherwise the second tap of a double tap
 * could hit a control that has just appeared.
 */
export function GuardedTouchable({ appearance, onPress, style, ...rest }: GuardedTouchableProps) {
  const { isOpen, ...guard } = useAccidentalPressGuard(appearance, onPress);
  return <Touchable {...rest} {...guard} style={[style, !isOpen && styles.closed]} />;
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.7 },
  givingWay: { transform: [{ scale: 0.98 }] },
  closed: { pointerEvents: 'none' },
});
