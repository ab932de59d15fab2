import { type ComponentProps, type RefObject, useLayoutEffect, useRef } from 'react';
import { Animated, Easing, type EasingFunction, View } from 'react-native';
import type { AnimationView as OnPhones } from './AnimationView';
import { type AnimationDescription, createAnimatedStyle, type Interpolation, interpolate } from './animation';
import { isMotionReduced } from './motion';
import { QLText } from './QLText';

/** The browser runs the animation itself, so that it stays smooth while scripts are busy. */
export function AnimationView({ type, style, ...rest }: ComponentProps<typeof OnPhones>) {
  const element = useRef<HTMLElement>(null);
  const placed = useWebAnimation(element, rest);
  const props = { ...rest, ref: element, style: [style, placed] } as object;
  return type === 'text' ? <QLText {...props} /> : <View {...props} />;
}

const EASING = Easing.inOut(Easing.ease);

/** Number of straight segments that approximate an easing curve. */
const PIECES = 16;

const toCssEasing = (easing: EasingFunction) =>
  `linear(${Array.from({ length: PIECES + 1 }, (_, piece) => easing(piece / PIECES)).join()})`;

/** Returns the mapping's output at `point`, interpolated if necessary. */
function valueAt(point: number, mapping: Interpolation) {
  const place = mapping.inputRange.indexOf(point);
  if (place !== -1) return mapping.outputRange[place];
  // Only JSON gives access to the current value of an interpolation.
  return JSON.parse(JSON.stringify(interpolate(new Animated.Value(point), mapping)));
}

const styleAt = (point: number, description: AnimationDescription) =>
  createAnimatedStyle(description, (mapping) => (mapping ? valueAt(point, mapping) : point));

/** Returns the start, the end and the points in between where the interpolation changes its slope. */
function getKeyframePoints({ interpolateValues = [] }: AnimationDescription, beginning: number, goal: number) {
  const isBetween = (point: number) => (point - beginning) * (point - goal) < 0;
  const bends = new Set([interpolateValues].flat().flatMap(({ inputRange }) => inputRange.filter(isBetween)));
  return [beginning, ...[...bends].sort((a, b) => (a - b) * Math.sign(goal - beginning)), goal];
}

/** Returns the style of the end state. While the animation runs, it overrides that style. */
function useWebAnimation(element: RefObject<HTMLElement | null>, description: AnimationDescription) {
  const { run = false, from = 0, to = 1 } = description;
  const goal = run ? to : from;
  const latest = useRef(description);
  latest.current = description;

  const movement = useRef<{ animation?: Animation; getCurrentPoint: () => number }>({ getCurrentPoint: () => from });
  useLayoutEffect(() => {
    const { animation: previousAnimation, getCurrentPoint } = movement.current;
    const beginning = getCurrentPoint();
    previousAnimation?.cancel();
    movement.current = { getCurrentPoint: () => goal };
    if (beginning === goal || isMotionReduced()) return;

    const { start = 0, duration = 500, easing = EASING } = latest.current;
    const distance = goal - beginning;
    const frames = getKeyframePoints(latest.current, beginning, goal).map((point) => ({
      ...toKeyframe(styleAt(point, latest.current)),
      offset: (point - beginning) / distance,
    }));
    const animation = element.current?.animate(frames, {
      delay: start,
      duration,
      easing: toCssEasing(easing),
      fill: 'backwards',
    });
    const pointOfMovement = () => {
      const progress = animation?.effect?.getComputedTiming().progress;
      return typeof progress === 'number' ? beginning + distance * progress : goal;
    };
    movement.current = { animation, getCurrentPoint: pointOfMovement };
  }, [goal, element]);
  return styleAt(goal, description);
}

const unit = (property: string, value: unknown) =>
  typeof value === 'number' && !/^(opacity|scale)/.test(property) ? `${value}px` : `${value}`;

function toKeyframe({ transform = [], ...style }: { transform?: object[] }): Keyframe {
  const css = Object.entries(style).map(([property, value]) => [property, unit(property, value)]);
  const steps = transform.flatMap(Object.entries).map(([name, value]) => `${name}(${unit(name, value)})`);
  return { ...Object.fromEntries(css), ...(steps.length > 0 && { transform: steps.join(' ') }) };
}
