import { Image } from 'expo-image';
import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { hasNativeDriver as useNativeDriver } from 'rn-qlx-foundation/Components/animation';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { type EndOptions, LOGO_SIZE, redLogo, type SplashHandle, styles, whiteLogo } from './drawing';

interface Props {
  color: string;
  /** Final colour of the logo. Any colour except white shows the red logo. */
  logoColor: string;
  logoSize: number;
  ref: Ref<SplashHandle>;
}

/** The logo shrinks and moves to its place on the screen below, while the background fades. */
export function TransitionSplash({ color, logoColor, logoSize, ref }: Props) {
  const [{ size, fadeProgress, move, logo }] = useState(() => ({
    size: new Animated.Value(LOGO_SIZE),
    fadeProgress: new Animated.Value(0),
    move: new Animated.Value(0),
    logo: new Animated.Value(1),
  }));
  const [offset, setOffset] = useState({ x: -140, y: -280 });
  const [isRed, setRed] = useState(false);

  useEffect(() => {
    if (isRed || logoColor === FoundationTheme.Colors.white) return;
    const fade = (toValue: number, delay = 0) => timing(logo, { toValue, delay, duration: 100, useNativeDriver });
    const listener = fadeProgress.addListener(({ value }) => {
      if (Number(value.toFixed(2)) < 0.4) return;
      fadeProgress.removeListener(listener);
      fade(0, 50).start(() => {
        setRed(true);
        fade(1).start();
      });
    });
    return () => fadeProgress.removeListener(listener);
  }, [fadeProgress, logo, logoColor, isRed]);

  const setPosition = (x = 0, y = 0) => {
    if (x && y) setOffset({ x, y });
  };
  useImperativeHandle(ref, () => ({
    setPosition,
    end: ({ _endX, _endY, startAfter = 1000 }: EndOptions) => {
      setPosition(_endX, _endY);
      const animate = (value: Animated.Value, toValue: number, delay: number, duration: number, curve: number[]) => {
        const [x1, y1, x2, y2] = curve;
        const easing = Easing.bezier(x1, y1, x2, y2);
        return timing(value, { toValue, delay: startAfter + delay, duration, easing, useNativeDriver });
      };
      return new Promise<void>((resolve) => {
        Animated.parallel([
          animate(size, logoSize, 0, 600, [0.76, 0, 0.24, 1]),
          animate(fadeProgress, 1, 100, 400, [0.58, 1, 0, 0]),
          animate(move, 1, 300, 400, [0.14, 1, 0.34, 1]),
        ]).start(() => resolve());
      });
    },
  }));

  return (
    <View style={styles.centred}>
      <Animated.View
        style={[StyleSheet.absoluteFill, { backgroundColor: color, opacity: Animated.subtract(1, fadeProgress) }]}
      />
      <Animated.View
        style={{
          opacity: logo.interpolate({ inputRange: [0, 1], outputRange: [0.5, 1] }),
          transform: [
            { translateX: Animated.multiply(move, offset.x) },
            { translateY: Animated.multiply(move, offset.y) },
            { scale: Animated.divide(size, LOGO_SIZE) },
          ],
        }}
      >
        <Image source={isRed ? redLogo : whiteLogo} style={styles.logo} />
      </Animated.View>
    </View>
  );
}
