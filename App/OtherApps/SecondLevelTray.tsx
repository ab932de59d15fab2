import { Image } from 'expo-image';
import { type ReactNode, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { Images, useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { timing } from 'rn-qlx-foundation/Components/motion';
import { QLText } from 'rn-qlx-foundation/Components/QLText';
import { trayTexts } from '../Localisation/trayTexts';
import { Badge } from '../Screens/Dashboard/Tray/Badge';
import { KIRU_BOTTOM, useTraySize } from '../Screens/Dashboard/Tray/trayMeasures';
import { useTrayText } from '../Screens/Dashboard/Tray/trayText';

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
const MIN_DRAG_DISTANCE = 5;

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
  const { width: screenWidth, kiru } = useTraySize();
  const [hasNotification, setHasNotification] = useState(notifications.length > 0);
  const [position, setPosition] = useState<BubblePosition>('gathered');
  const [isDragged, setDragged] = useState(false);
  const [isOpeningAssistant, setOpeningAssistant] = useState(false);

  const parkingDelayMs = notifications.length > 0 ? notificationsBreakTime : welcomeMessageBreakTime;
  const isIdle = !isGathered && !isOpeningAssistant && !isDragged;
  useEffect(() => setPosition('open'), []);
  useEffect(() => {
    if (!isIdle || position !== 'open') return;
    const timer = setTimeout(() => setPosition('parked'), DURATIONS_MS.open[0] + parkingDelayMs);
    return () => clearTimeout(timer);
  }, [isIdle, position, parkingDelayMs]);

  const openAssistant = useEffectEvent(showModal);
  useEffect(() => {
    if (!isOpeningAssistant) return;
    const timer = setTimeout(() => {
      setOpeningAssistant(false);
      openAssistant();
    }, DURATIONS_MS.gathered[0]);
    return () => clearTimeout(timer);
  }, [isOpeningAssistant]);

  const handleUnmount = useEffectEvent(willUnmount);
  useEffect(() => () => handleUnmount(), []);

  const currentPosition = isGathered || isOpeningAssistant ? 'gathered' : position;
  const [width] = useState(() => new Animated.Value(kiru));
  const [offsetX] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (isDragged) return;
    const targets = {
      gathered: [kiru, 0],
      open: [0.9 * screenWidth, 0],
      parked: [screenWidth - 100, screenWidth - screenWidth / 2.9],
    };
    const animation = Animated.parallel(
      [width, offsetX].map((value, i) =>
        timing(value, {
          toValue: targets[currentPosition][i],
          duration: DURATIONS_MS[currentPosition][i],
          useNativeDriver: false,
        }),
      ),
    );
    animation.start();
    return () => animation.stop();
  }, [currentPosition, isDragged, screenWidth, kiru, width, offsetX]);

  const latest = useRef({ isLocked: false, position });
  latest.current = { isLocked: isGathered || isOpeningAssistant, position };
  const { panHandlers } = useMemo(() => {
    let startOffset = 0;
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx }) => !latest.current.isLocked && Math.abs(dx) > MIN_DRAG_DISTANCE,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant() {
        startOffset = latest.current.position === 'parked' ? screenWidth - screenWidth / 2.9 : 0;
        setDragged(true);
        timing(width, { toValue: 0.9 * screenWidth, duration: 50, useNativeDriver: false }).start();
      },
      onPanResponderMove: (_, { dx }) => offsetX.setValue(Math.min(screenWidth - 20, Math.max(0, startOffset + dx))),
      onPanResponderEnd(_, { dx }) {
        setPosition(dx > 0 ? 'parked' : 'open');
        setDragged(false);
      },
    });
  }, [screenWidth, width, offsetX]);

  const textOf = useTrayText();
  const opacity = width.interpolate({
    inputRange: [0.99 * 0.9 * screenWidth, 0.9 * screenWidth],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  const circle = { width: kiru, height: kiru };
  return (
    <View style={styles.row}>
      <Animated.View
        {...panHandlers}
        style={[styles.bubble, { width, height: kiru, backgroundColor, transform: [{ translateX: offsetX }] }]}
      >
        {trayIcon ?? (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={trayTexts.assistant}
            disabled={isGathered || isOpeningAssistant}
            onPress={() => {
              setHasNotification(false);
              setOpeningAssistant(true);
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
