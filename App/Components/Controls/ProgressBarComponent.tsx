import { StyleSheet, View } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { Colors } from '../../Theme/AppTheme';

/** Fills up to `progress` percent when it first appears. */
export function ProgressBarComponent({ progress, label }: { progress: number; label?: string }) {
  const { progress: anyProgress } = useAccessibilityLabels();
  const percent = Math.min(100, Math.max(0, progress));
  return (
    <View
      style={styles.track}
      accessibilityRole="progressbar"
      accessibilityLabel={label ?? anyProgress}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
    >
      <AnimationView run effect="scaleX" style={[styles.fill, { width: `${percent}%` }]} />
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
  fill: { height: 5, borderRadius: 15, backgroundColor: Colors.Red, transformOrigin: 'left' },
});
