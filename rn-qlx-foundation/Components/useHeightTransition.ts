import { type ComponentRef, type ReactNode, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing, type View } from 'react-native';
import { hasNativeDriver } from './animation';
import { timing } from './motion';

const DURATION = 200;
const easing = Easing.out(Easing.cubic);

/**
 * What stands on the bottom edge grows and sinks with its content: its upper edge glides from where it was, while
 * everything is laid out for its new place already. Measured before it is drawn: `onLayout` comes a frame too late.
 */
export function useHeightTransition(content: ReactNode) {
  const box = useRef<ComponentRef<typeof View>>(null);
  const top = useRef<number>(undefined);
  const measured = useRef<typeof box.current>(null);
  const last = useRef({ way: 0, start: 0 });
  const [offset, setOffset] = useState<Animated.Value>();

  useLayoutEffect(() => {
    const before = measured.current === box.current ? top.current : undefined; // what opens anew was nowhere before
    measured.current = box.current;
    top.current = box.current?.offsetTop;
    if (before === undefined || top.current === undefined || Math.abs(before - top.current) < 2) return;
    const { way, start } = last.current;
    const rest = way * (1 - easing(Math.min(1, (Date.now() - start) / DURATION)));
    last.current = { way: before + rest - top.current, start: Date.now() };
    setOffset(new Animated.Value(last.current.way));
  }, [content]);

  useEffect(() => {
    if (!offset) return;
    const glide = timing(offset, { toValue: 0, duration: DURATION, easing, useNativeDriver: hasNativeDriver });
    glide.start(({ finished }) => finished && setOffset(undefined));
    return () => glide.stop();
  }, [offset]);

  /** The keyboard moves it too. */
  const moveTo = useCallback((y: number) => {
    top.current = y;
  }, []);
  return { box, moveTo, style: offset && { transform: [{ translateY: offset }] } };
}
