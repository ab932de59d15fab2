import { useEffect, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  type EasingFunction,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { Colors } from './FoundationTheme';
import { timing } from './motion';

export const TypeEnum = { VERTICAL: 'vertical', HORIZONTAL: 'horizontal' } as const;
export const AnimationTypeEnum = { SCALEUP: 'scaleUp', SCALEDOWN: 'scaleDown' } as const;

interface Props extends ViewProps {
  /** Filled share of the track, in percent. */
  value?: number | string;
  /** Starts the animation, which runs only once. */
  animate?: boolean;
  isAnimated?: boolean;
  type?: (typeof TypeEnum)[keyof typeof TypeEnum];
  /** Grows from empty or shrinks from full. */
  animationType?: (typeof AnimationTypeEnum)[keyof typeof AnimationTypeEnum];
  duration?: number;
  delay?: number;
  easing?: EasingFunction | 'ease' | 'linear' | 'quad' | 'cubic' | 'sin' | 'circle' | 'exp' | 'bounce';
  /** Colour of the fill. */
  color?: string;
  /** Colour of the track, despite its name. */
  fillColor?: string;
  borderRadius?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /** Style of the fill. */
  style?: StyleProp<ViewStyle>;
  progressAccessibilityLabel?: string;
}

export function PercentageIndicator({
  value = 0,
  animate = false,
  isAnimated = true,
  type = TypeEnum.HORIZONTAL,
  animationType = AnimationTypeEnum.SCALEDOWN,
  duration = 500,
  delay = 0,
  easing = 'ease',
  color = Colors.qlRed,
  fillColor = Colors.lightGrayTwo,
  borderRadius = 2.5,
  containerStyle,
  style,
  progressAccessibilityLabel,
  ...rest
}: Props) {
  const [remaining] = useState(() => new Animated.Value(isAnimated ? 1 : 0)); // 1 before the animation, 0 after it
  const timingOptions = useRef({ duration, delay, easing });
  timingOptions.current = { duration, delay, easing };
  useEffect(() => {
    if (!isAnimated) return remaining.setValue(0);
    if (!animate) return;
    const { easing: curve, ...timings } = timingOptions.current;
    const config = { ...timings, easing: typeof curve === 'string' ? Easing[curve] : curve, useNativeDriver: false };
    const animation = timing(remaining, { ...config, toValue: 0 });
    animation.start();
    return () => animation.stop();
  }, [animate, isAnimated, remaining]);

  const isVertical = type === TypeEnum.VERTICAL;
  const start = animationType === AnimationTypeEnum.SCALEDOWN ? '100%' : '0%';
  const length = remaining.interpolate({ inputRange: [0, 1], outputRange: [`${value}%`, start] });
  return (
    <View
      {...rest}
      style={[
        isVertical ? styles.vertical : styles.horizontal,
        containerStyle,
        { backgroundColor: fillColor, borderRadius },
      ]}
    >
      <Animated.View
        accessibilityLabel={progressAccessibilityLabel}
        style={[
          styles.fill,
          style,
          { backgroundColor: color, borderRadius },
          isVertical ? { height: length } : { width: length },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  horizontal: { height: 6, marginTop: 10 },
  vertical: { width: 8, height: '100%', flexDirection: 'row', alignItems: 'flex-end' },
  fill: { width: '100%', height: '100%' },
});
