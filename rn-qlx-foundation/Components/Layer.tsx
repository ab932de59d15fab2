import { createContext, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  Modal,
  PanResponder,
  type PanResponderGestureState,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { hasNativeDriver } from './animation';

const DIRECTIONS = { down: [0, 1], up: [0, -1], left: [-1, 0], right: [1, 0] } as const;

export interface Swipe {
  direction: keyof typeof DIRECTIONS;
  onSwipe: () => void;
  /** False leaves the movement to what lies under the finger. */
  canStart?: () => boolean;
}

interface Props {
  isVisible: boolean;
  children: ReactNode;
  /** The back key. */
  onRequestClose: () => void;
  /** A press beside what the layer holds. Without it there is no backdrop. */
  onBackdropPress?: () => void;
  /** How the finger takes it off the screen; without it, it stays where it is. */
  swipe?: Swipe;
  /** Of what slides in. It fills the screen unless told otherwise. */
  style?: StyleProp<ViewStyle>;
  onWillShow?: () => void;
  onShow?: () => void;
  onWillHide?: () => void;
  /** The place to open another layer: iOS can't show a second Modal before the first has gone. */
  onHide?: () => void;
}

/** Inside a layer the keyboard's room is already made. */
export const IsInLayer = createContext(false);

/**
 * Comes to rest without a swing, in about a third of a second. Slide and drag move alike, so that their sum, a sheet
 * that closes under a finger's swing, is one movement too.
 */
const settle = (value: Animated.Value, toValue: number, velocity = 0) =>
  Animated.spring(value, {
    toValue,
    velocity,
    stiffness: 500,
    damping: 45,
    mass: 1,
    overshootClamping: true,
    restDisplacementThreshold: 0.003,
    restSpeedThreshold: 0.1,
    useNativeDriver: hasNativeDriver,
  });

/** Lies over the whole screen; what it holds slides in from the bottom edge. It never hides by itself. */
export function Layer({
  isVisible,
  children,
  onRequestClose,
  onBackdropPress,
  swipe,
  style = styles.fill,
  ...notices
}: Props) {
  const window = useWindowDimensions();
  const [size, setSize] = useState({ width: window.width, height: window.height });
  const [isMounted, setMounted] = useState(isVisible);
  if (isVisible && !isMounted) setMounted(true);
  const [position] = useState(() => new Animated.Value(0)); // 0 below the screen, 1 in place
  const [drag] = useState(() => new Animated.Value(0)); // points that the finger has moved it
  const latest = useRef({ isVisible, swipe, size, ...notices });
  latest.current = { isVisible, swipe, size, ...notices };
  const { panHandlers, letGo } = useMemo(() => dragging(drag, latest), [drag]);

  useEffect(() => {
    if (!isMounted) return;
    if (isVisible) latest.current.onWillShow?.();
    else latest.current.onWillHide?.();
    const slide = settle(position, isVisible ? 1 : 0);
    letGo();
    slide.start(({ finished }) => {
      if (!finished) return;
      if (isVisible) return latest.current.onShow?.();
      setMounted(false);
      drag.setValue(0);
      // iOS tells by onDismiss when the Modal has gone.
      if (Platform.OS !== 'ios') latest.current.onHide?.();
    });
    return () => slide.stop();
  }, [isVisible, isMounted, position, drag, letGo]);

  const [x, y] = DIRECTIONS[swipe?.direction ?? 'down'];
  const slide = position.interpolate({ inputRange: [0, 1], outputRange: [size.height, 0] });
  const away = drag.interpolate({ inputRange: [0, x ? size.width : size.height], outputRange: [0, 1] });
  const transform = [
    { translateX: Animated.multiply(drag, x) },
    { translateY: Animated.add(slide, Animated.multiply(drag, y)) },
  ];
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      visible={isMounted}
      animationType="none"
      onRequestClose={onRequestClose}
      onDismiss={() => Platform.OS === 'ios' && latest.current.onHide?.()}
    >
      {onBackdropPress && (
        <Animated.View
          style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: Animated.subtract(position, away) }]}
        >
          <Pressable testID="sheet_backdrop" accessible={false} style={styles.fill} onPress={onBackdropPress} />
        </Animated.View>
      )}
      <KeyboardAvoidingView behavior="padding" style={styles.place}>
        <View style={[styles.place, styles.bottom]}>
          <Animated.View
            onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
            onAccessibilityEscape={onRequestClose}
            style={[styles.sliding, style, { transform }]}
            {...panHandlers}
          >
            <IsInLayer value={true}>{children}</IsInLayer>
          </Animated.View>
        </View>
      </KeyboardAvoidingView>
    </Modal>
  );
}

/** How far it would glide on by itself, in milliseconds of its speed. */
const GLIDE = 250;
/** A finger that rests as long before it lifts has no speed left. */
const REST = 80;
/** Whoever shows the layer has this long to take it away once it was swiped; then it comes back. */
const ANSWER = 100;

interface Latest {
  isVisible: boolean;
  swipe?: Swipe;
  size: { width: number; height: number };
}

function dragging(drag: Animated.Value, latest: { readonly current: Latest }) {
  let lastMove = 0;
  let speed = 0;
  /** The way along the swipe's direction, and across it. */
  const measure = ({ dx, dy, vx, vy }: PanResponderGestureState) => {
    const { swipe, size } = latest.current;
    const [x, y] = DIRECTIONS[swipe?.direction ?? 'down'];
    return {
      along: dx * x + dy * y,
      across: Math.abs(x ? dy : dx),
      speed: vx * x + vy * y,
      extent: x ? size.width : size.height,
    };
  };
  const letGo = () => {
    settle(drag, 0, speed * 1000).start();
    speed = 0;
  };

  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponder: (_, gesture) => {
      const { along, across } = measure(gesture);
      const { swipe } = latest.current;
      return swipe !== undefined && along > 4 && along > across && (swipe.canStart?.() ?? true);
    },
    onPanResponderMove: (_, gesture) => {
      lastMove = Date.now();
      drag.setValue(Math.max(0, measure(gesture).along));
    },
    onPanResponderRelease: (_, gesture) => {
      const { along, extent, ...last } = measure(gesture);
      speed = Date.now() - lastMove < REST ? last.speed : 0;
      if (along + speed * GLIDE < extent / 3) return letGo();
      latest.current.swipe?.onSwipe();
      setTimeout(() => latest.current.isVisible && letGo(), ANSWER);
    },
    onPanResponderTerminate: letGo,
  });
  return { panHandlers, letGo };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  place: { flex: 1, pointerEvents: 'box-none' },
  bottom: { justifyContent: 'flex-end' },
  sliding: { pointerEvents: 'box-none' },
  backdrop: { backgroundColor: 'rgba(0,0,0,0.5)' },
});
