import { Image } from 'expo-image';
import { memo } from 'react';
import { Easing, StyleSheet, View } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { Images } from '../../../Theme/Images';
import { TRAY_DURATIONS_MS, TRAY_INSET, useTraySize } from './trayMeasures';

/** Built from images and plain views, because in browsers the Lottie animation would take up half of each frame. */
export const TrayLottie = memo(function TrayLottie({ isVisible }: { isVisible: boolean }) {
  const { tintColor } = useTheme().colors;
  const { height, barHeight, riseDistance, notchWidth } = useTraySize();
  const movement = {
    run: isVisible,
    duration: isVisible ? TRAY_DURATIONS_MS.panel.opening : TRAY_DURATIONS_MS.panel.closing,
    easing: Easing.bezier(0.42, 0, 0.1, 1),
  };
  const interpolate = (effect: string, closed: number, open: number) => ({
    inputRange: [0, 1],
    outputRange: [closed, open],
    effect,
  });
  const background = { backgroundColor: tintColor };
  return (
    <AnimationView
      {...movement}
      interpolateValues={interpolate('translateY', 0, -riseDistance)}
      style={[styles.panel, { height, top: height - barHeight }]}
    >
      <View style={styles.edge}>
        <Image
          source={Images.trayLeft}
          contentFit="fill"
          tintColor={tintColor}
          style={[styles.left, { height: barHeight }]}
        />
        <View style={{ width: notchWidth }}>
          <AnimationView {...movement} interpolateValues={interpolate('scaleY', 1, 0)} style={styles.notch}>
            <Image source={Images.tray} contentFit="fill" tintColor={tintColor} style={{ height: barHeight }} />
          </AnimationView>
          <AnimationView
            {...movement}
            interpolateValues={interpolate('translateY', barHeight - 2, 0)}
            style={[styles.filling, background, { height: barHeight }]}
          />
        </View>
        <Image
          source={Images.trayRight}
          contentFit="fill"
          tintColor={tintColor}
          style={[styles.right, { height: barHeight }]}
        />
      </View>
      <View style={[styles.rest, background]} />
    </AnimationView>
  );
});

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    left: TRAY_INSET,
    right: TRAY_INSET,
    pointerEvents: 'none',
    filter: 'drop-shadow(0 -2px 5px rgba(0, 0, 0, 0.1))',
  },
  edge: { flexDirection: 'row', marginBottom: -1 }, // overlap, otherwise thin gaps would be visible between the parts
  left: { flex: 1, marginRight: -1 },
  right: { flex: 1, marginLeft: -1 },
  notch: { transformOrigin: 'top' },
  filling: { position: 'absolute', top: 0, left: 0, right: 0 },
  rest: { flex: 1 },
});
