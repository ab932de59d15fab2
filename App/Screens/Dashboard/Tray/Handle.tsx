import { StyleSheet, View } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { useTraySize } from './trayMeasures';

export function Handle({ isVisible }: { isVisible: boolean }) {
  const { trayHandleButton } = useTheme().colors;
  const { height } = useTraySize();
  return (
    <AnimationView
      run={isVisible}
      duration={isVisible ? 400 : 200}
      interpolateValues={[
        { inputRange: [0, 0.5, 1], outputRange: [0, 0, 1], effect: 'opacity' },
        { inputRange: [0, 0.5, 1], outputRange: [0, -height, 2 - height], effect: 'translateY' },
      ]}
      testID="collapseIcon"
      style={styles.place}
    >
      <View style={[styles.handle, { backgroundColor: trayHandleButton }]} />
    </AnimationView>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', bottom: 0, alignSelf: 'center', pointerEvents: 'none' },
  handle: { width: 36, height: 4, borderRadius: 2 },
});
