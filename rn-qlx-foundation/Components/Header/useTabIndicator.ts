import { useCallback, useEffect, useState } from 'react';
import { Animated, Easing, type LayoutChangeEvent } from 'react-native';
import { hasNativeDriver } from '../animation';
import { Metrics } from '../FoundationTheme';
import { timing } from '../motion';

/** Moves the line below the active tab. `slideTo` only calls `onArrived` if nothing interrupts the animation. */
export function useTabIndicator(active: number, count: number) {
  const [barWidth, setBarWidth] = useState(Metrics.screenWidth);
  const [position] = useState(() => new Animated.Value(active));
  const slideTo = useCallback(
    (index: number, onArrived?: () => void) =>
      timing(position, {
        toValue: index,
        duration: 300,
        easing: Easing.linear,
        useNativeDriver: hasNativeDriver,
      }).start(({ finished }) => {
        if (finished) onArrived?.();
      }),
    [position],
  );
  useEffect(() => slideTo(active), [active, slideTo]);

  const width = barWidth / Math.max(1, count);
  const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [0, width] });
  return {
    slideTo,
    onBarLayout: ({ nativeEvent }: LayoutChangeEvent) => setBarWidth(nativeEvent.layout.width),
    lineStyle: { width, transform: [{ translateX }] },
  };
}
