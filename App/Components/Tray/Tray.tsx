import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnimationView } from 'rn-qlx-foundation/Components/AnimationView';
import { BottomBar, type BottomBarProps } from './BottomBar';
import { Handle } from './Handle';
import { Overlay } from './Overlay';
import type { TabProps } from './Tab';
import { TrayLottie } from './TrayLottie';
import { TrayModal } from './TrayModal';
import { TIMES, useTraySize } from './trayMeasures';

export interface TrayProps extends Pick<BottomBarProps, 'onPressKiru' | 'trayIcon'> {
  trayItems: (TabProps & { content: ReactNode })[];
  /** Its place in the list; -1: the tray is closed. */
  activeSubTray: number;
  toggleModal: () => void;
  /** Something else takes its place: it sinks out of sight, and rises again. */
  dropTray?: boolean;
  /** Called again and again, after so many milliseconds. */
  onRefresh?: () => void;
  refreshInterval?: number;
}

const NONE = -1;

/** Draws the tray as its controller tells it. */
export function Tray({ trayItems, activeSubTray, toggleModal, dropTray = false, ...rest }: TrayProps) {
  useRepetition(rest.onRefresh, rest.refreshInterval);
  const isVisible = activeSubTray !== NONE;
  const { width, height, bar } = useTraySize();
  const { title, content } = trayItems[useShownSubTray(activeSubTray)] ?? {};
  return (
    <View style={styles.screen}>
      <Overlay isVisible={isVisible} onPress={toggleModal} />
      <AnimationView
        run={!dropTray}
        start={dropTray ? 200 : 0}
        duration={200}
        interpolateValues={{ inputRange: [0, 1], outputRange: [1.5 * bar, 0], effect: 'translateY' }}
        style={[styles.tray, { width, height }]}
      >
        <TrayLottie isVisible={isVisible} />
        <TrayModal {...{ isVisible, title, content, toggleModal }} />
        <BottomBar
          {...{ trayItems, isVisible, activeSubTray }}
          onPressKiru={rest.onPressKiru}
          trayIcon={rest.trayIcon}
        />
        <Handle isVisible={isVisible} />
      </AnimationView>
    </View>
  );
}

/** What has been closed is shown until the panel has sunk. */
function useShownSubTray(activeSubTray: number) {
  const [shown, show] = useState(activeSubTray);
  if (activeSubTray !== NONE && shown !== activeSubTray) show(activeSubTray);
  useEffect(() => {
    if (activeSubTray !== NONE) return;
    const sinking = setTimeout(() => show(NONE), TIMES.panel.closing);
    return () => clearTimeout(sinking);
  }, [activeSubTray]);
  return shown;
}

function useRepetition(act?: () => void, interval = 0) {
  const latest = useRef(act);
  latest.current = act;
  useEffect(() => {
    if (!interval) return;
    const repetition = setInterval(() => latest.current?.(), interval);
    return () => clearInterval(repetition);
  }, [interval]);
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
});
