import { Easing, Pressable, StyleSheet } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { Colors } from 'rn-qlx-foundation/Components/FoundationTheme';

interface Props {
  isVisible: boolean;
  onPress: () => void;
}

export const Overlay = ({ isVisible, onPress }: Props) => (
  <AnimationView
    run={isVisible}
    duration={200}
    easing={Easing.out(Easing.ease)}
    effect="opacity"
    style={[styles.overlay, !isVisible && styles.leaving]}
  >
    <Pressable accessible={false} tabIndex={-1} onPress={() => onPress()} style={styles.fill} />
  </AnimationView>
);

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: Colors.overlay },
  leaving: { pointerEvents: 'none' },
  fill: { flex: 1 },
});
