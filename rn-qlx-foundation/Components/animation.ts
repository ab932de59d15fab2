import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, type EasingFunction, Platform } from 'react-native';
import { timing } from './motion';

export interface Interpolation {
  inputRange: number[];
  outputRange: number[] | string[];
  /** The style property that follows the value. */
  effect: string;
  type?: string;
}

export interface AnimationDescription {
  /** Milliseconds to wait before the value moves. */
  start?: number;
  from?: number;
  to?: number;
  duration?: number;
  /** On: the value runs to `to`. Off again: it runs back to `from`. */
  run?: boolean;
  easing?: EasingFunction;
  /** Without mappings: the one property that is the value itself. */
  effect?: string;
  interpolateValues?: Interpolation | Interpolation[];
  /** The style also holds values that a finger moves, which the native driver couldn't take along. */
  scroll?: boolean;
}

export const hasNativeDriver = Platform.OS !== 'web';

/** Runs to 1 when the flag turns on, and back to 0. */
export function useToggleAnimation(isOn: boolean, duration: number, useNativeDriver = hasNativeDriver) {
  const toValue = isOn ? 1 : 0;
  const [value] = useState(() => new Animated.Value(toValue));
  useEffect(() => {
    timing(value, { toValue, duration, easing: Easing.linear, useNativeDriver }).start();
  }, [toValue, duration, useNativeDriver, value]);
  return value;
}

const isTransform = ({ effect, type }: Pick<Interpolation, 'effect' | 'type'>) =>
  type === 'transform' || /^(scale|rotate|translate)/.test(effect);

type AnimatedProperties = Pick<AnimationDescription, 'effect' | 'interpolateValues'>;

const propertiesOf = ({ effect = '', interpolateValues }: AnimatedProperties) => {
  const mappings = interpolateValues ? [interpolateValues].flat() : [];
  return mappings.length ? mappings : effect ? [{ effect }] : [];
};

/** The style properties that follow a value; `getValue` gives what each of them is. */
export function createAnimatedStyle(
  animatedProperties: AnimatedProperties,
  getValue: (mapping?: Interpolation) => unknown,
) {
  const style: Record<string, unknown> = {};
  const transform: object[] = [];
  for (const each of propertiesOf(animatedProperties)) {
    const value = getValue('inputRange' in each ? each : undefined);
    if (isTransform(each)) transform.push({ [each.effect]: value });
    else style[each.effect] = value;
  }
  return transform.length ? { ...style, transform } : style;
}

/** Hands on the two ranges alone: the native driver refuses a mapping with other fields. */
export const interpolate = (value: Animated.Value, { inputRange, outputRange }: Interpolation) =>
  value.interpolate({ inputRange, outputRange });

/** One animated value and the style properties that follow it. */
export function useAnimatedStyle({
  start = 0,
  from = 0,
  to = 1,
  duration = 500,
  run = false,
  easing,
  scroll = false,
  ...animatedProperties
}: AnimationDescription) {
  const [value] = useState(() => new Animated.Value(from));
  // Decided once: a value that the native driver has taken can't be driven from here again.
  const [useNativeDriver] = useState(
    () =>
      hasNativeDriver &&
      !scroll &&
      propertiesOf(animatedProperties).every((each) => each.effect === 'opacity' || isTransform(each)),
  );

  const settings = useRef({ start, duration, easing, useNativeDriver });
  settings.current = { start, duration, easing, useNativeDriver };
  const hasRun = useRef(false);
  const toValue = run ? to : from;
  useEffect(() => {
    if (!run && !hasRun.current) return;
    hasRun.current = true;
    const { start: delay, ...config } = settings.current;
    const animation = timing(value, { ...config, delay, toValue });
    animation.start();
    return () => animation.stop();
  }, [run, toValue, value]);

  return createAnimatedStyle(animatedProperties, (mapping) => (mapping ? interpolate(value, mapping) : value));
}
