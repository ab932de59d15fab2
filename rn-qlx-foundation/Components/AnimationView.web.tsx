import { type ComponentProps, type RefObject, useLayoutEffect, useRef } from 'react';
import { Animated, Easing, type EasingFunction, View } from 'react-native';
import type { AnimationView as OnPhones } from './AnimationView';
import { type AnimationDescription, createAnimatedStyle, type Interpolation, interpolate } from './animation';
import { isMotionReduced } from './motion';
import { QLText } from './QLText';

/** The browser runs the animation itself, so that it stays smooth while scripts are busy. */
export function AnimationView({ type, style, ...rest }: ComponentProps<typeof OnPhones>) {
  const element = useRef<HTMLElement>(null);
  const animatedStyle = useWebAnimation(element, rest);
  const props = { ...rest, ref: element, style: [style, animatedStyle] } as object;
  return type === 'text' ? <QLText {...props} /> : <View {...props} />;
}

const EASING = Easing.inOut(Easing.ease);

/** Number of straight segments that approximate an easing curve. */
const SEGMENTS = 16;

const toCssEasing = (easing: EasingFunction) =>
  `linear(${Array.from({ length: SEGMENTS + 1 }, (_, segment) => easing(segment / SEGMENTS)).join()})`;

/** Returns the mapping's output at `point`, interpolated if necessary. */
function valueAt(point: number, mapping: Interpolation) {
  const index = mapping.inputRange.indexOf(point);
  if (index !== -1) return mapping.outputRange[index];
  // Only JSON gives access to the current value of an interpolation.
  return JSON.parse(JSON.stringify(interpolate(new Animated.Value(point), mapping)));
}

const styleAt = (point: number, description: AnimationDescription) =>
  createAnimatedStyle(description, (mapping) => (mapping ? valueAt(point, mapping) : point));

/** Returns the start, the end and the points in between where the interpolation changes its slope. */
function getKeyframePoints({ interpolateValues = [] }: AnimationDescription, startPoint: number, endPoint: number) {
  const isBetween = (point: number) => (point - startPoint) * (point - endPoint) < 0;
  const turningPoints = new Set([interpolateValues].flat().flatMap(({ inputRange }) => inputRange.filter(isBetween)));
  return [startPoint, ...[...turningPoints].sort((a, b) => (a - b) * Math.sign(endPoint - startPoint)), endPoint];
}

/** Returns the style of the end state. While the animation runs, it overrides that style. */
function useWebAnimation(element: RefObject<HTMLElement | null>, description: AnimationDescription) {
  const { run = false, from = 0, to = 1 } = description;
  const endPoint = run ? to : from;
  const latest = useRef(description);
  latest.current = description;

  const movement = useRef<{ animation?: Animation; getCurrentPoint: () => number }>({ getCurrentPoint: () => from });
  useLayoutEffect(() => {
    const { animation: previousAnimation, getCurrentPoint } = movement.current;
    const startPoint = getCurrentPoint();
    previousAnimation?.cancel();
    movement.current = { getCurrentPoint: () => endPoint };
    if (startPoint === endPoint || isMotionReduced()) return;

    const { start = 0, duration = 500, easing = EASING } = latest.current;
    const distance = endPoint - startPoint;
    const frames = getKeyframePoints(latest.current, startPoint, endPoint).map((point) => ({
      ...toKeyframe(styleAt(point, latest.current)),
      offset: (point - startPoint) / distance,
    }));
    const animation = element.current?.animate(frames, {
      delay: start,
      duration,
      easing: toCssEasing(easing),
      fill: 'backwards',
    });
    const pointOfMovement = () => {
      const progress = animation?.effect?.getComputedTiming().progress;
      return typeof progress === 'number' ? startPoint + distance * progress : endPoint;
    };
    movement.current = { animation, getCurrentPoint: pointOfMovement };
  }, [endPoint, element]);
  return styleAt(endPoint, description);
}

const unit = (property: string, value: unknown) =>
  typeof value === 'number' && !/^(opacity|scale)/.test(property) ? `${value}px` : `${value}`;

function toKeyframe({ transform = [], ...style }: { transform?: object[] }): Keyframe {
  const css = Object.entries(style).map(([property, value]) => [property, unit(property, value)]);
  const steps = transform.flatMap(Object.entries).map(([name, value]) => `${name}(${unit(name, value)})`);
  return { ...Object.fromEntries(css), ...(steps.length > 0 && { transform: steps.join(' ') }) };
}
