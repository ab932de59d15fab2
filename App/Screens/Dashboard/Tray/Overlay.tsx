import { Easing, Pressable, StyleSheet } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { Colors } from 'rn-qlx-foundation/Components/FoundationTheme';

interface Props {
  isVisible: boolean;
  onPress: () => void;
}

/** Darkens the screen below and blocks taps on it, also while the tray closes, because of double taps. */
export const Overlay = ({ isVisible, onPress }: Props) => (
  <AnimationView
    run={isVisible}
    duration={200}
    easing={Easing.out(Easing.ease)}
    effect="opacity"
    style={styles.overlay}
  >
    <Pressable accessible={false} tabIndex={-1} onPress={() => isVisible && onPress()} style={styles.fill} />
  </AnimationView>
);

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: Colors.overlay },
  fill: { flex: 1 },
});
