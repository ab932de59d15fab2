import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { Lottie } from '../../../Components/Frame/lazyLibraries';
import dark from '../../../Images/Animations/trayPanelDark.json';
import light from '../../../Images/Animations/trayPanelLight.json';
import { TRAY_DURATIONS_MS, TRAY_INSET, useTraySize } from './trayMeasures';

/** Progress of the animation at which the panel is fully open. */
const OPEN_PROGRESS = 0.5;

export function TrayLottie({ isVisible }: { isVisible: boolean }) {
  const { isDark } = useTheme();
  const { height } = useTraySize();
  const [progress] = useState(() => new Animated.Value(isVisible ? OPEN_PROGRESS : 0));
  useEffect(() => {
    timing(progress, {
      toValue: isVisible ? OPEN_PROGRESS : 0,
      duration: isVisible ? TRAY_DURATIONS_MS.panel.opening : TRAY_DURATIONS_MS.panel.closing,
      easing: isVisible ? Easing.linear : Easing.out(Easing.ease),
      useNativeDriver: false,
    }).start();
  }, [isVisible, progress]);
  return <Lottie source={isDark ? dark : light} progress={progress} style={[styles.panel, { height }]} />;
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', bottom: 0, left: TRAY_INSET, right: TRAY_INSET, pointerEvents: 'none' },
});
