import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, type EasingFunction, Platform } from 'react-native';
import { timing } from './motion';

export interface Interpolation {
  inputRange: number[];
  outputRange: number[] | string[];
  /** Name of the animated style property. */
  effect: string;
  type?: string;
}

export interface AnimationDescription {
  /** Delay in ms. */
  start?: number;
  from?: number;
  to?: number;
  duration?: number;
  /** True animates to `to`, and false back to `from`. */
  run?: boolean;
  easing?: EasingFunction;
  /** Style property that is set to the value itself. Ignored with `interpolateValues`. */
  effect?: string;
  interpolateValues?: Interpolation | Interpolation[];
  /** Whether the style also contains values that follow a gesture, which the native driver doesn't support. */
  scroll?: boolean;
}

export const hasNativeDriver = Platform.OS !== 'web';

/** Returns a value that starts at `toValue`, and animates whenever that changes. */
export function useAnimatedValue(config: Omit<Animated.TimingAnimationConfig, 'toValue'> & { toValue: number }) {
  const { toValue } = config;
  const [value] = useState(() => new Animated.Value(toValue));
  const latestConfig = useRef(config);
  latestConfig.current = config;
  const previousTarget = useRef(toValue);
  useEffect(() => {
    if (toValue === previousTarget.current) return;
    previousTarget.current = toValue;
    timing(value, latestConfig.current).start();
  }, [toValue, value]);
  return value;
}

/** Returns a value that animates to 1 when `isOn` becomes true, and back to 0. */
export const useToggleAnimation = (isOn: boolean, duration: number, useNativeDriver = hasNativeDriver) =>
  useAnimatedValue({ toValue: isOn ? 1 : 0, duration, easing: Easing.linear, useNativeDriver });

const isTransform = ({ effect, type }: Pick<Interpolation, 'effect' | 'type'>) =>
  type === 'transform' || /^(scale|rotate|translate)/.test(effect);

type AnimatedProperties = Pick<AnimationDescription, 'effect' | 'interpolateValues'>;

const propertiesOf = ({ effect = '', interpolateValues }: AnimatedProperties) => {
  const mappings = interpolateValues ? [interpolateValues].flat() : [];
  return mappings.length ? mappings : effect ? [{ effect }] : [];
};

/**
 * Returns the animated style. Calls `getValue` for each style property, with its interpolation if it has one.
 */
export function createAnimatedStyle(
  animatedProperties: AnimatedProperties,
  getValue: (mapping?: Interpolation) => unknown,
) {
  const style: Record<string, unknown> = {};
  const transform: object[] = [];
  for (const property of propertiesOf(animatedProperties)) {
    const value = getValue('inputRange' in property ? property : undefined);
    if (isTransform(property)) transform.push({ [property.effect]: value });
    else style[property.effect] = value;
  }
  return transform.length ? { ...style, transform } : style;
}

/** Passes on only the two ranges, because the native driver rejects other fields. */
export const interpolate = (value: Animated.Value, { inputRange, outputRange }: Interpolation) =>
  value.interpolate({ inputRange, outputRange });

/** Returns a style that follows one animated value. */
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
  // Decided only once, because a value that has used the native driver can't be animated without it.
  const [useNativeDriver] = useState(
    () =>
      hasNativeDriver &&
      !scroll &&
      propertiesOf(animatedProperties).every((property) => property.effect === 'opacity' || isTransform(property)),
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
