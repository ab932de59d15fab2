import { useState } from 'react';
import { Animated, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useToggleAnimation } from './animation';
import { createThemedStyles, type ThemeOverrides, useTheme } from './FoundationTheme';
import { createSpaceKeyProps } from './spaceKey';
import { useAccidentalPressGuard } from './useAccidentalPressGuard';

interface Props {
  size?: 'small' | 'medium';
  initialValue?: boolean;
  /** Controls the switch. Without it, the switch keeps its own state. */
  selected?: boolean;
  onChange?: (isOn: boolean) => void;
  inactiveContainerStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
  accessibilityLabel?: string;
  testID?: string;
  theme?: ThemeOverrides;
}

export function Toggle({
  size = 'medium',
  initialValue = false,
  selected,
  onChange,
  inactiveContainerStyle,
  disabled = false,
  theme,
  ...rest
}: Props) {
  const styles = toggleStyles(useTheme(theme));
  const [ownValue, setOwnValue] = useState(initialValue);
  const isOn = selected ?? ownValue;
  const knob = useToggleAnimation(isOn, 150);
  // The second tap of a double tap would switch it back.
  const { isOpen, ...guard } = useAccidentalPressGuard(`${isOn} ${disabled}`, () => {
    setOwnValue(!isOn);
    onChange?.(!isOn);
  });

  const { width, height } = SIZES[size];
  const gap = 2;
  const diameter = height - 2 * gap;
  const translateX = knob.interpolate({ inputRange: [0, 1], outputRange: [gap, width - diameter - gap] });
  return (
    <Pressable
      accessibilityRole="switch"
      aria-checked={isOn}
      {...rest}
      {...guard}
      {...createSpaceKeyProps(guard.onPress, disabled)}
      disabled={disabled}
      hitSlop={10}
      style={[
        styles.track,
        { width, height, borderRadius: height / 2 },
        isOn ? styles.on : inactiveContainerStyle,
        disabled && styles.disabled,
        !isOpen && styles.closed,
      ]}
    >
      <Animated.View
        style={[
          styles.knob,
          { width: diameter, height: diameter, borderRadius: diameter / 2, transform: [{ translateX }] },
        ]}
      />
    </Pressable>
  );
}

const SIZES = { small: { width: 42, height: 24 }, medium: { width: 52, height: 30 } };

const toggleStyles = createThemedStyles(({ colors }) =>
  StyleSheet.create({
    track: {
      justifyContent: 'center',
      backgroundColor: colors.toggleBackgroundColor,
      boxShadow: `inset 0 0 0 1px ${colors.toggleBorderColor}`,
    },
    on: { backgroundColor: colors.activeColor },
    disabled: { opacity: 0.4 },
    closed: { pointerEvents: 'none' },
    knob: { backgroundColor: colors.toggleColor, boxShadow: `0 1px 3px ${colors.shadowColor}` },
  }),
);
