import { Animated, PanResponder, type PanResponderGestureState } from 'react-native';
import { hasNativeDriver } from './animation';
import { touchTrackingProps } from './lastTouch';
import { isMotionReduced, timing } from './motion';

export const DIRECTIONS = { down: [0, 1], up: [0, -1], left: [-1, 0], right: [1, 0] } as const;

export interface Swipe {
  direction: keyof typeof DIRECTIONS;
  onSwipe: () => void;
  /** False leaves the movement to what lies under the finger. */
  canStart?: () => boolean;
}

/**
 * Comes to rest without a swing, in about a third of a second. Slide and drag move alike, so that their sum, a sheet
 * that closes under a finger's swing, is one movement too.
 */
export const createSettleAnimation = (value: Animated.Value, toValue: number, velocity = 0) =>
  isMotionReduced()
    ? timing(value, { toValue, useNativeDriver: hasNativeDriver })
    : Animated.spring(value, {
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

/** How far it would glide on by itself, in milliseconds of its speed. */
const GLIDE_MS = 250;
/** A finger that rests as long before it lifts has no speed left. */
const REST_MS = 80;
/** Whoever shows the layer has this long to take it away once it was swiped; then it comes back. */
const CLOSE_TIMEOUT_MS = 100;

interface LayerState {
  isVisible: boolean;
  swipe?: Swipe;
  size: { width: number; height: number };
}

/**
 * For the view that a finger moves, whose parent has the handlers. React Native's Modal takes each touch that nobody else
 * wants, and then nobody within it is asked whether a movement is theirs.
 */
export const touchCapturingProps = { ...touchTrackingProps, onStartShouldSetResponder: () => true };

/** Moves `drag` with the finger. */
export function createDragHandlers(drag: Animated.Value, latest: { readonly current: LayerState }) {
  let lastMove = 0;
  let speed = 0;
  /** How far the finger has moved in the direction of the swipe, and across it. */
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
  const snapBack = () => {
    createSettleAnimation(drag, 0, speed * 1000).start();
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
      speed = Date.now() - lastMove < REST_MS ? last.speed : 0;
      if (along + speed * GLIDE_MS < extent / 3) return snapBack();
      latest.current.swipe?.onSwipe();
      setTimeout(() => latest.current.isVisible && snapBack(), CLOSE_TIMEOUT_MS);
    },
    onPanResponderTerminate: snapBack,
  });
  return { panHandlers, snapBack };
}
