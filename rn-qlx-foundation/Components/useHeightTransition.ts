import { type ComponentRef, type ReactNode, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing, type View } from 'react-native';
import { hasNativeDriver } from './animation';
import { timing } from './motion';

const DURATION_MS = 200;
const easing = Easing.out(Easing.cubic);

/**
 * Animates the top edge of a box at the bottom of the screen when its content changes height. The layout itself changes
 * at once. Measures in a layout effect, because `onLayout` comes one frame too late.
 */
export function useHeightTransition(content: ReactNode) {
  const box = useRef<ComponentRef<typeof View>>(null);
  const top = useRef<number>(undefined);
  const measuredBox = useRef<typeof box.current>(null);
  const lastTransition = useRef({ distance: 0, start: 0 });
  const [offset, setOffset] = useState<Animated.Value>();

  useLayoutEffect(() => {
    const previousTop = measuredBox.current === box.current ? top.current : undefined; // a new box has no previous position
    measuredBox.current = box.current;
    top.current = box.current?.offsetTop;
    if (previousTop === undefined || top.current === undefined || Math.abs(previousTop - top.current) < 2) return;
    const { distance, start } = lastTransition.current;
    const remaining = distance * (1 - easing(Math.min(1, (Date.now() - start) / DURATION_MS)));
    lastTransition.current = { distance: previousTop + remaining - top.current, start: Date.now() };
    setOffset(new Animated.Value(lastTransition.current.distance));
  }, [content]);

  useEffect(() => {
    if (!offset) return;
    const animation = timing(offset, { toValue: 0, duration: DURATION_MS, easing, useNativeDriver: hasNativeDriver });
    animation.start(({ finished }) => finished && setOffset(undefined));
    return () => animation.stop();
  }, [offset]);

  /** Needed because the keyboard moves the box as well. */
  const recordTop = useCallback((y: number) => {
    top.current = y;
  }, []);
  return { box, recordTop, style: offset && { transform: [{ translateY: offset }] } };
}
