import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { Colors } from '../../Theme/AppTheme';

/** Fills up to `progress` percent when it first appears. */
export function ProgressBarComponent({ progress, label }: { progress: number; label?: string }) {
  const { progress: anyProgress } = useAccessibilityLabels();
  const percent = Math.min(100, Math.max(0, progress));
  const [fill] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const animation = timing(fill, { toValue: 1, duration: 500, useNativeDriver: false });
    animation.start();
    return () => animation.stop();
  }, [fill]);

  const width = fill.interpolate({ inputRange: [0, 1], outputRange: ['0%', `${percent}%`] });
  return (
    <View
      style={styles.track}
      accessibilityRole="progressbar"
      accessibilityLabel={label ?? anyProgress}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
    >
      <Animated.View style={[styles.fill, { width }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  track: {
    width: '100%',
    height: 7,
    padding: 3,
    borderRadius: 30,
    backgroundColor: Colors.progressTrack,
    justifyContent: 'center',
  },
  fill: { height: 5, borderRadius: 15, backgroundColor: Colors.Red },
});
