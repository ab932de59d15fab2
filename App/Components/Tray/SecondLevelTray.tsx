// Used only by the operator's other apps.
import { Image } from 'expo-image';
import { type ReactNode, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { Images, useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { QLText } from 'rn-qlx-foundation/Components/QLText';
import { trayTexts } from '../../Localisation/trayTexts';
import { Badge } from './Badge';
import { KIRU_BOTTOM, useTraySize } from './trayMeasures';
import { useTrayText } from './trayText';

export interface SecondLevelProps {
  welcomeMessage?: string;
  /** The first one replaces the welcome message until the user opens the assistant. */
  notifications?: readonly { message: string }[];
  /** Time in ms before the bubble moves to the edge. */
  welcomeMessageBreakTime?: number;
  notificationsBreakTime?: number;
  /** Replaces the assistant's button. Not tappable. */
  trayIcon?: ReactNode;
}

interface Props extends SecondLevelProps {
  /** Shrinks the bubble to a circle, for when the assistant's sheet opens or the main tray returns. */
  isGathered: boolean;
  showModal: () => void;
  willUnmount: () => void;
}

type BubblePosition = 'gathered' | 'open' | 'parked';

const DURATIONS_MS: Record<BubblePosition, [width: number, side: number]> = {
  gathered: [150, 100],
  open: [400, 100],
  parked: [200, 100],
};
const DRAG = 5;

/** Speech bubble of the assistant. After a while, it moves to the right edge of the screen. */
export function SecondLevelTray({
  welcomeMessage = '',
  notifications = [],
  welcomeMessageBreakTime = 0,
  notificationsBreakTime = 0,
  trayIcon,
  isGathered,
  showModal,
  willUnmount,
}: Props) {
  const { cardBackgroundColor: backgroundColor } = useTheme().colors;
  const { width: screen, kiru } = useTraySize();
  const [hasNotification, setHasNotification] = useState(notifications.length > 0);
  const [position, setPosition] = useState<BubblePosition>('gathered');
  const [isDragged, setDragged] = useState(false);
  const [isAsked, setAsked] = useState(false);

  const pause = notifications.length > 0 ? notificationsBreakTime : welcomeMessageBreakTime;
  const isIdle = !isGathered && !isAsked && !isDragged;
  useEffect(() => setPosition('open'), []);
  useEffect(() => {
    if (!isIdle || position !== 'open') return;
    const withdrawal = setTimeout(() => setPosition('parked'), DURATIONS_MS.open[0] + pause);
    return () => clearTimeout(withdrawal);
  }, [isIdle, position, pause]);

  const openAssistant = useEffectEvent(showModal);
  useEffect(() => {
    if (!isAsked) return;
    const response = setTimeout(() => {
      setAsked(false);
      openAssistant();
    }, DURATIONS_MS.gathered[0]);
    return () => clearTimeout(response);
  }, [isAsked]);

  const handleUnmount = useEffectEvent(willUnmount);
  useEffect(() => () => handleUnmount(), []);

  const currentPosition = isGathered || isAsked ? 'gathered' : position;
  const [width] = useState(() => new Animated.Value(kiru));
  const [side] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (isDragged) return;
    const goals = { gathered: [kiru, 0], open: [0.9 * screen, 0], parked: [screen - 100, screen - screen / 2.9] };
    const run = Animated.parallel(
      [width, side].map((value, i) =>
        timing(value, {
          toValue: goals[currentPosition][i],
          duration: DURATIONS_MS[currentPosition][i],
          useNativeDriver: false,
        }),
      ),
    );
    run.start();
    return () => run.stop();
  }, [currentPosition, isDragged, screen, kiru, width, side]);

  const latest = useRef({ isLocked: false, position });
  latest.current = { isLocked: isGathered || isAsked, position };
  const { panHandlers } = useMemo(() => {
    let from = 0;
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx }) => !latest.current.isLocked && Math.abs(dx) > DRAG,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant() {
        from = latest.current.position === 'parked' ? screen - screen / 2.9 : 0;
        setDragged(true);
        timing(width, { toValue: 0.9 * screen, duration: 50, useNativeDriver: false }).start();
      },
      onPanResponderMove: (_, { dx }) => side.setValue(Math.min(screen - 20, Math.max(0, from + dx))),
      onPanResponderEnd(_, { dx }) {
        setPosition(dx > 0 ? 'parked' : 'open');
        setDragged(false);
      },
    });
  }, [screen, width, side]);

  const textOf = useTrayText();
  const opacity = width.interpolate({
    inputRange: [0.99 * 0.9 * screen, 0.9 * screen],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  const circle = { width: kiru, height: kiru };
  return (
    <View style={styles.row}>
      <Animated.View
        {...panHandlers}
        style={[styles.bubble, { width, height: kiru, backgroundColor, transform: [{ translateX: side }] }]}
      >
        {trayIcon ?? (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={trayTexts.assistant}
            disabled={isGathered || isAsked}
            onPress={() => {
              setHasNotification(false);
              setAsked(true);
            }}
          >
            <Image source={Images.kiru} style={circle} />
          </Pressable>
        )}
        <Animated.View style={[styles.message, { opacity }]}>
          <QLText
            i18nKey={textOf(hasNotification ? notifications[0]?.message : welcomeMessage)}
            testID="kiruMessage"
            style={styles.text}
          />
        </Animated.View>
        {hasNotification && <Badge text="!" containerStyle={styles.badge} />}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    bottom: KIRU_BOTTOM,
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  bubble: {
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 40,
    boxShadow: '0 -2px 5px rgba(0, 0, 0, 0.2)',
  },
  message: { flex: 1, overflow: 'hidden' },
  text: { width: 250, fontSize: 18 },
  badge: { left: 50, width: 20 },
});
