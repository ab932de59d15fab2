import { Easing, Pressable, StyleSheet } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { Colors } from 'rn-qlx-foundation/Components/FoundationTheme';

interface Props {
  isVisible: boolean;
  /** Blocks taps on the screen below. Stays true while the tray closes, because of double taps. */
  isBlocking: boolean;
  onPress: () => void;
}

export const Overlay = ({ isVisible, isBlocking, onPress }: Props) => (
  <AnimationView
    run={isVisible}
    duration={200}
    easing={Easing.out(Easing.ease)}
    effect="opacity"
    style={[styles.overlay, !isBlocking && styles.gone]}
  >
    <Pressable accessible={false} tabIndex={-1} onPress={() => isVisible && onPress()} style={styles.fill} />
  </AnimationView>
);

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: Colors.overlay },
  gone: { pointerEvents: 'none' },
  fill: { flex: 1 },
});
