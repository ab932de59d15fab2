import { type ComponentProps, type RefObject, useLayoutEffect, useRef } from 'react';
import { Animated, Easing, View } from 'react-native';
import type { AnimationView as OnPhones } from './AnimationView';
import { type AnimationDescription, styleAfter } from './animation';
import { isMotionReduced } from './motion';
import { QLText } from './QLText';

/** Here the browser itself moves it: a frame costs no script, and none is lost while the script is busy. */
export function AnimationView({ type, style, ...rest }: ComponentProps<typeof OnPhones>) {
  const element = useRef<HTMLElement>(null);
  const placed = useMovement(element, rest);
  const props = { ...rest, ref: element, style: [style, placed] } as object;
  return type === 'text' ? <QLText {...props} /> : <View {...props} />;
}

/** Between two of them the browser goes straight. */
const FRAMES = 16;

/** The style at a point of the way. Its nodes write themselves as the plain values that they have at the time. */
function stylesOf(description: AnimationDescription) {
  const value = new Animated.Value(0);
  const style = styleAfter(value, description);
  return (point: number) => {
    value.setValue(point);
    return JSON.parse(JSON.stringify(style));
  };
}

/** The element has the style of the end of its way from the beginning; the movement lies over it until it is over. */
function useMovement(element: RefObject<HTMLElement | null>, description: AnimationDescription) {
  const { run = false, from = 0, to = 1 } = description;
  const goal = run ? to : from;
  const latest = useRef(description);
  latest.current = description;

  const movement = useRef<{ animation?: Animation; pointNow: () => number }>({ pointNow: () => from });
  useLayoutEffect(() => {
    const { animation: former, pointNow } = movement.current;
    const beginning = pointNow();
    former?.cancel();
    movement.current = { pointNow: () => goal };
    if (beginning === goal || isMotionReduced()) return;

    const { start = 0, duration = 500, easing = Easing.inOut(Easing.ease) } = latest.current;
    const pointAt = (time: number) => beginning + (goal - beginning) * easing(time);
    const styleAt = stylesOf(latest.current);
    const frames = Array.from({ length: FRAMES + 1 }, (_, frame) => cssOf(styleAt(pointAt(frame / FRAMES))));
    const animation = element.current?.animate(frames, { delay: start, duration, fill: 'backwards' });
    const pointOfMovement = () => {
      const time = animation?.effect?.getComputedTiming().progress;
      return typeof time === 'number' ? pointAt(time) : goal;
    };
    movement.current = { animation, pointNow: pointOfMovement };
  }, [goal, element]);
  return stylesOf(description)(goal);
}

const unit = (property: string, value: unknown) =>
  typeof value === 'number' && !/^(opacity|scale)/.test(property) ? `${value}px` : `${value}`;

function cssOf({ transform = [], ...style }: { transform?: object[] }): Keyframe {
  const css = Object.entries(style).map(([property, value]) => [property, unit(property, value)]);
  const steps = transform.flatMap(Object.entries).map(([name, value]) => `${name}(${unit(name, value)})`);
  return { ...Object.fromEntries(css), ...(steps.length > 0 && { transform: steps.join(' ') }) };
}
