import { type ComponentRef, type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { moveScreenReader } from '../../../Platform/accessibility';
import { BottomBar, type BottomBarProps } from './BottomBar';
import { Handle } from './Handle';
import { Overlay } from './Overlay';
import type { TabProps } from './Tab';
import { TrayLottie } from './TrayLottie';
import { TrayModal } from './TrayModal';
import { TRAY_DURATIONS_MS, TRAY_INSET, useTraySize } from './trayMeasures';
import { useTrayText } from './trayText';

export interface TrayProps extends Pick<BottomBarProps, 'onPressKiru' | 'trayIcon'> {
  trayItems: (TabProps & { content: ReactNode })[];
  /** Index of the open sub-tray, or `CLOSED`. */
  activeSubTray: number;
  toggleModal: () => void;
  /** Moves the tray out of sight. */
  dropTray?: boolean;
  /** Called every `refreshInterval` milliseconds. */
  onRefresh?: () => void;
  refreshInterval?: number;
}

export const CLOSED = -1;

/** Renders the tray. `TrayHoc` controls its state. */
export function Tray({ trayItems, activeSubTray, toggleModal, dropTray = false, ...rest }: TrayProps) {
  useInterval(rest.onRefresh, rest.refreshInterval);
  const isVisible = activeSubTray !== CLOSED;
  const { width, height, barHeight, bottomInset } = useTraySize();
  const { tintColor: backgroundColor } = useTheme().colors;
  const shownSubTray = useShownSubTray(activeSubTray);
  /** Whether the panel is open or still closing. */
  const isShown = shownSubTray !== CLOSED;
  const { title, content } = trayItems[shownSubTray] ?? {};
  const headingRef = useScreenReaderFocus(isVisible);
  // In browsers, screen readers then ignore the rest of the screen. For phones, see `ContentBelowTray`.
  const dialog = { role: 'dialog', 'aria-modal': true, 'aria-label': useTrayText()(title) } as const;
  return (
    <View {...(isVisible && Platform.OS === 'web' && dialog)} onAccessibilityEscape={toggleModal} style={styles.screen}>
      {isShown && <Overlay isVisible={isVisible} onPress={toggleModal} />}
      <AnimationView
        run={!dropTray}
        start={dropTray ? 200 : 0}
        duration={200}
        interpolateValues={{
          inputRange: [0, 1],
          outputRange: [1.5 * barHeight + bottomInset, 0],
          effect: 'translateY',
        }}
        style={[styles.tray, { width, height, marginBottom: bottomInset }]}
      >
        <TrayLottie isVisible={isVisible} />
        <View style={[styles.foot, { height: bottomInset, backgroundColor }]} />
        {isShown && <TrayModal {...{ isVisible, title, content, toggleModal, headingRef }} />}
        <BottomBar
          {...{ trayItems, isVisible, isShown, activeSubTray }}
          onPressKiru={rest.onPressKiru}
          trayIcon={rest.trayIcon}
        />
        {isShown && <Handle isVisible={isVisible} />}
      </AnimationView>
    </View>
  );
}

/** Returns the sub-tray to show. It stays visible during the closing animation. */
function useShownSubTray(activeSubTray: number) {
  const [shownSubTray, setShownSubTray] = useState(activeSubTray);
  if (activeSubTray !== CLOSED && shownSubTray !== activeSubTray) setShownSubTray(activeSubTray);
  useEffect(() => {
    if (activeSubTray !== CLOSED) return;
    const timer = setTimeout(() => setShownSubTray(CLOSED), TRAY_DURATIONS_MS.panel.closing);
    return () => clearTimeout(timer);
  }, [activeSubTray]);
  return shownSubTray;
}

/** Moves the screen reader's focus to the heading once the tray has opened. */
function useScreenReaderFocus(isVisible: boolean) {
  const headingRef = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    if (!isVisible) return;
    const timer = setTimeout(() => {
      if (headingRef.current) moveScreenReader(headingRef.current);
    }, TRAY_DURATIONS_MS.panel.opening);
    return () => clearTimeout(timer);
  }, [isVisible]);
  return headingRef;
}

function useInterval(callback = () => {}, intervalMs = 0) {
  const tick = useEffectEvent(callback);
  useEffect(() => {
    if (!intervalMs) return;
    const timer = setInterval(() => tick(), intervalMs);
    return () => clearInterval(timer);
  }, [intervalMs]);
}

const styles = StyleSheet.create({
  screen: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'flex-end',
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  tray: { pointerEvents: 'box-none' },
  foot: { position: 'absolute', top: '100%', left: TRAY_INSET, right: TRAY_INSET },
});
