import { LinearGradient } from 'expo-linear-gradient';
import { use, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { IsCoveredContext } from './IsCoveredContext';
import { isMotionReduced } from './motion';
import type { ShimmerSettings } from './shimmerConfig';
import { getSweep } from './shimmerSweep';

export type ShimmerProps = ViewProps & Required<ShimmerSettings> & { style?: StyleProp<ViewStyle> };

/**
 * Grey box. A highlight sweeps over it, but only if the content takes a while and the box isn't covered, because
 * highlights are expensive.
 */
export function Shimmer({ autoRun, duration, delay, shimmerColors, style, ...rest }: ShimmerProps) {
  const box = useRef({ width: 0, isPlain: true }).current;
  const [highlightWidth, setHighlightWidth] = useState(0);
  const sweep = getSweep(delay + duration);
  const isCovered = use(IsCoveredContext);
  useEffect(() => {
    if (!autoRun || isCovered || isMotionReduced()) return;
    return sweep.join(() => {
      box.isPlain = false;
      setHighlightWidth(box.width);
    });
  }, [autoRun, isCovered, sweep, box]);

  return (
    <View
      {...rest}
      style={[styles.box, { backgroundColor: shimmerColors[0] }, style]}
      onLayout={({ nativeEvent }) => {
        box.width = nativeEvent.layout.width;
        if (!box.isPlain) setHighlightWidth(box.width);
      }}
    >
      {highlightWidth > 0 && !isCovered && (
        <Highlight sweep={sweep} pause={delay / (delay + duration)} width={highlightWidth} colors={shimmerColors} />
      )}
    </View>
  );
}

interface HighlightProps {
  sweep: ReturnType<typeof getSweep>;
  /** Part of the sweep before the highlight moves, from 0 to 1. */
  pause: number;
  width: number;
  colors: ShimmerProps['shimmerColors'];
}

function Highlight({ sweep, pause, width, colors }: HighlightProps) {
  useEffect(() => sweep.run(), [sweep]);
  // Memoized, because each interpolation creates native objects.
  const translateX = useMemo(
    () =>
      sweep.progress.interpolate({
        inputRange: [pause, 1],
        outputRange: [-width, width],
        extrapolateLeft: 'clamp',
      }),
    [sweep, pause, width],
  );
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { transform: [{ translateX }] }]}>
      <LinearGradient colors={colors} start={{ x: 0, y: 0.5 }} end={{ x: 1, y: 0.5 }} style={StyleSheet.absoluteFill} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
