import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { BackHandler, StyleSheet, View } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { Colors, Images, useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { IconButton } from 'rn-qlx-foundation/Components/IconButton';
import { useAccessibilityLabels } from '../Localisation/accessibilityLabels';
import { TrayLottie } from '../Screens/Dashboard/Tray/TrayLottie';
import { KIRU_BOTTOM, TRAY_INSET, useTraySize } from '../Screens/Dashboard/Tray/trayMeasures';

interface Props {
  isVisible: boolean;
  onHideModal: () => void;
  trayIcon?: ReactNode;
  children?: ReactNode;
}

/** Space above the sheet, in points. */
const TOP = 180;
const SHEET_DURATIONS_MS = { opening: 500, closing: 1000 };
const BUTTON_DURATIONS_MS = { opening: 440, closing: 500 };
const GRADIENTS = {
  light: [Colors.white, Colors.veryLightPinkTwo],
  dark: [Colors.blackTwo, Colors.blackFour],
} as const;

/** Sheet for the assistant. The tapped button moves up to the sheet's top edge. */
export function TrayAssistantModal({ isVisible, onHideModal, trayIcon, children }: Props) {
  const { isDark, colors } = useTheme();
  const { barHeight, height: panel, kiru } = useTraySize();
  const [height, setHeight] = useState(0);

  const hide = useEffectEvent(onHideModal);
  useEffect(() => {
    if (!isVisible) return;
    const { remove } = BackHandler.addEventListener('hardwareBackPress', () => {
      hide();
      return true;
    });
    return remove;
  }, [isVisible]);

  const interpolate = (effect: string, from: number, to: number) => ({
    inputRange: [0, 1],
    outputRange: [from, to],
    effect,
  });
  const labels = useAccessibilityLabels();
  const circle = { width: kiru, height: kiru, borderRadius: kiru / 2 };
  const isSheetMounted = useDelayedUnmount(isVisible, SHEET_DURATIONS_MS.closing);
  const isButtonMounted = useDelayedUnmount(isVisible, BUTTON_DURATIONS_MS.closing);
  const getAnimation = (times: typeof SHEET_DURATIONS_MS) => ({
    run: isVisible,
    duration: isVisible ? times.opening : times.closing,
  });
  return (
    <View
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[styles.screen, !isVisible && styles.away]}
    >
      {isSheetMounted && (
        <>
          <AnimationView run={isVisible} duration={500} effect="opacity" style={styles.backdrop} />
          <AnimationView
            {...getAnimation(SHEET_DURATIONS_MS)}
            interpolateValues={interpolate('translateY', height, 0)}
            style={styles.sheet}
          >
            <View style={styles.close}>
              <IconButton label={labels.close} image={Images.ic_close_white} size={25} onPress={onHideModal} />
            </View>
            <View style={[styles.edge, { height: barHeight }]}>
              <View style={[styles.panel, { height: panel }]}>
                <TrayLottie isVisible={false} />
              </View>
            </View>
            <LinearGradient colors={GRADIENTS[isDark ? 'dark' : 'light']} style={styles.body}>
              {children}
            </LinearGradient>
          </AnimationView>
        </>
      )}
      {isButtonMounted && (
        <AnimationView
          {...getAnimation(BUTTON_DURATIONS_MS)}
          interpolateValues={interpolate('translateY', 0, TOP + barHeight - height)}
          style={[styles.button, circle, { backgroundColor: colors.tintColor }]}
        >
          {trayIcon ?? <Image source={Images.kiru} style={circle} />}
        </AnimationView>
      )}
    </View>
  );
}

/** Stays true until the closing animation has ended. */
function useDelayedUnmount(isOn: boolean, closingMs: number) {
  const [isMounted, setMounted] = useState(isOn);
  if (isOn && !isMounted) setMounted(true);
  useEffect(() => {
    if (isOn) return;
    const timer = setTimeout(() => setMounted(false), closingMs);
    return () => clearTimeout(timer);
  }, [isOn, closingMs]);
  return isMounted;
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  away: { pointerEvents: 'none' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: Colors.blackRGBA(0.7) },
  sheet: { position: 'absolute', top: TOP, bottom: 0, left: 0, right: 0 },
  close: { position: 'absolute', top: -50, right: 16 },
  edge: { overflow: 'hidden' },
  panel: { position: 'absolute', bottom: 0, left: 0, right: 0 },
  body: { flex: 1, marginHorizontal: TRAY_INSET },
  button: { position: 'absolute', alignSelf: 'center', bottom: KIRU_BOTTOM },
});
