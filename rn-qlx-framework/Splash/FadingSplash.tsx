import { memo, type Ref, useImperativeHandle, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import { hasNativeDriver as useNativeDriver } from 'rn-qlx-foundation/Components/animation';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { type EndOptions, LOGO_SIZE, type SplashHandle, styles } from './drawing';
import { Logo } from './Logo';

/** Initial size of the ring's hole, as a share of the ring. `cover` hides the hole until the ring opens. */
const INITIAL_HOLE = 1 / 6;

/** Ring in the splash's colour. Its hole grows until the whole screen is visible. */
export const FadingSplash = memo(function FadingSplash({ color, ref }: { color: string; ref: Ref<SplashHandle> }) {
  const diameter = 1.5 * useWindowDimensions().height;
  const [{ cover, hole, logo, opacity }] = useState(() => ({
    cover: new Animated.Value(1),
    hole: new Animated.Value(INITIAL_HOLE),
    logo: new Animated.Value(LOGO_SIZE),
    opacity: new Animated.Value(1),
  }));

  useImperativeHandle(ref, () => ({
    end: ({ startAfter = 1000 }: EndOptions) => {
      const animate = (value: Animated.Value, toValue: number, delay: number, duration: number, curve: number[]) => {
        const [x1, y1, x2, y2] = curve;
        const easing = Easing.inOut(Easing.bezier(x1, y1, x2, y2));
        return timing(value, { toValue, delay: startAfter + delay, duration, easing, useNativeDriver });
      };
      return new Promise<void>((resolve) => {
        Animated.parallel([
          animate(logo, 32, 400, 933.33, [0.76, 0, 0.24, 1]),
          animate(hole, 1, 200, 900, [0.52, 0, 0.74, 0]),
          animate(opacity, 0, 400, 200, [0, 0, 0.58, 1]),
          animate(cover, 0, 300, 300, [0, 0, 0.58, 1]),
        ]).start(() => resolve());
      });
    },
  }));

  // Scales the ring instead of making its border thinner, which would need a new layout for each frame.
  const ring = {
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    borderWidth: (diameter / 2) * (1 - INITIAL_HOLE),
    borderColor: color,
    transform: [{ scale: Animated.divide(hole, INITIAL_HOLE) }],
  };
  return (
    <View style={styles.centred}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: color, opacity: cover }]} />
      <View style={[StyleSheet.absoluteFill, styles.centred]}>
        <Animated.View style={ring} />
      </View>
      <Animated.View style={{ opacity, transform: [{ scale: Animated.divide(logo, LOGO_SIZE) }] }}>
        <Logo />
      </Animated.View>
    </View>
  );
});
