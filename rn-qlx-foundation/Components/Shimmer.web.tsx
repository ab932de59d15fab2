import { StyleSheet, View } from 'react-native';
import { isMotionReduced } from './motion';
import type { ShimmerProps } from './Shimmer';

/** Animated with CSS, so that a screen full of placeholders needs no script. */
export function Shimmer({ autoRun, duration, delay, shimmerColors, style, ...rest }: ShimmerProps) {
  const highlight = { backgroundImage: `linear-gradient(90deg, ${shimmerColors.join(', ')})` } as object;
  return (
    <View {...rest} style={[styles.box, { backgroundColor: shimmerColors[0] }, style]}>
      <View style={[styles.highlight, highlight, autoRun && !isMotionReduced() && getSweepStyle(duration, delay)]} />
    </View>
  );
}

const sweeps = new Map<string, object>();

function getSweepStyle(duration: number, delay: number) {
  const key = `${duration} ${delay}`;
  const cachedStyle = sweeps.get(key);
  if (cachedStyle) return cachedStyle;
  const pausePercentage = (100 * delay) / (delay + duration);
  const { sweep } = StyleSheet.create({
    sweep: {
      animationDuration: `${delay + duration}ms`,
      animationIterationCount: 'infinite',
      animationTimingFunction: 'ease-in-out',
      animationKeyframes: [
        {
          '0%': { transform: 'translateX(-100%)' },
          [`${pausePercentage}%`]: { transform: 'translateX(-100%)' },
          '100%': { transform: 'translateX(100%)' },
        },
      ],
    } as object,
  });
  sweeps.set(key, sweep);
  return sweep;
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  highlight: { ...StyleSheet.absoluteFill, transform: [{ translateX: '-100%' }] },
});
