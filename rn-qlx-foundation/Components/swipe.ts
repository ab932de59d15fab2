import { Animated, PanResponder, type PanResponderGestureState } from 'react-native';
import { hasNativeDriver } from './animation';
import { touchTrackingProps } from './lastTouch';
import { isMotionReduced, timing } from './motion';

export const DIRECTIONS = { down: [0, 1], up: [0, -1], left: [-1, 0], right: [1, 0] } as const;

export interface Swipe {
  direction: keyof typeof DIRECTIONS;
  onSwipe: () => void;
  /** Return false to leave the gesture to the content. */
  canStart?: () => boolean;
}

/**
 * Settles in about a third of a second, without overshooting. Opening, closing and dragging a layer all use it, so that
 * they combine into one smooth movement.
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

/** How long a released layer would keep gliding at its speed. */
const GLIDE_MS = 250;
/** A finger that has stopped for this long before it lifts has no speed. */
const REST_MS = 80;
/** After a swipe, the caller has this long to hide the layer. Otherwise it snaps back. */
const CLOSE_TIMEOUT_MS = 100;

interface LayerState {
  isVisible: boolean;
  swipe?: Swipe;
  size: { width: number; height: number };
}

/**
 * For a view inside the one with the pan handlers. Without it, React Native's Modal takes all touches that no child
 * handles, and the pan handlers never get them. It has no native view, because phones don't scroll anything inside a
 * native view that handles the touch in React.
 */
export const touchCapturingProps = {
  ...touchTrackingProps,
  onStartShouldSetResponder: () => true,
  style: { display: 'contents' },
} as const;

/** Returns pan handlers that move `drag` with the finger. */
export function createDragHandlers(drag: Animated.Value, latest: { readonly current: LayerState }) {
  let lastMove = 0;
  let speed = 0;
  /** Returns the distance and speed in the direction of the swipe, and the distance across it. */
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
