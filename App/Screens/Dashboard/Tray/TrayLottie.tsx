import { memo } from 'react';
import { Easing, StyleSheet, View } from 'react-native';
import { useAnimatedValue } from 'rn-qlx-foundation/Components/animation';
import { useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { Lottie } from '../../../Components/Frame/lazyLibraries';
import dark from '../../../Images/Animations/trayPanelDark.json';
import light from '../../../Images/Animations/trayPanelLight.json';
import { TRAY_DURATIONS_MS, TRAY_INSET, useTraySize } from './trayMeasures';

/** Progress of the animation at which the panel is fully open. */
const OPEN_PROGRESS = 0.5;

export const TrayLottie = memo(function TrayLottie({ isVisible }: { isVisible: boolean }) {
  const { isDark } = useTheme();
  const { height } = useTraySize();
  const progress = useAnimatedValue({
    toValue: isVisible ? OPEN_PROGRESS : 0,
    duration: isVisible ? TRAY_DURATIONS_MS.panel.opening : TRAY_DURATIONS_MS.panel.closing,
    easing: isVisible ? Easing.linear : Easing.out(Easing.ease),
    useNativeDriver: false,
  });
  return (
    // Android ignores `pointerEvents` on the animation itself, which also covers the screen above the closed tray.
    <View style={[styles.panel, { height }]}>
      <Lottie
        source={isDark ? dark : light}
        progress={progress}
        resizeMode="cover" // otherwise, Android doesn't enlarge it, and iOS may leave a thin gap below it
        style={styles.animation}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { position: 'absolute', bottom: 0, left: TRAY_INSET, right: TRAY_INSET, pointerEvents: 'none' },
  animation: { flex: 1 },
});
