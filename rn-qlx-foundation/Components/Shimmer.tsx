import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { isMotionReduced } from './motion';
import type { ShimmerSettings } from './shimmerConfig';

export type ShimmerProps = ViewProps & Required<ShimmerSettings> & { style?: StyleProp<ViewStyle> };

export function Shimmer({ autoRun, duration, delay, shimmerColors, style, ...rest }: ShimmerProps) {
  const [width, setWidth] = useState(0);
  const [run] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (!autoRun || isMotionReduced()) return;
    const loop = Animated.loop(Animated.timing(run, { toValue: 1, duration, delay, useNativeDriver: true }));
    loop.start();
    return () => loop.stop();
  }, [autoRun, duration, delay, run]);

  const translateX = run.interpolate({ inputRange: [0, 1], outputRange: [-width, width] });
  return (
    <View
      {...rest}
      style={[styles.box, { backgroundColor: shimmerColors[0] }, style]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <Animated.View style={[StyleSheet.absoluteFill, { transform: [{ translateX }] }]}>
        <LinearGradient
          colors={shimmerColors}
          start={{ x: 0, y: 0.5 }}
          end={{ x: 1, y: 0.5 }}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
