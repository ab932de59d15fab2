import { useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

/** Lets components inside a scroll view follow its position. */
export interface ScrollArea {
  offset: Animated.Value;
  subscribe: (listener: () => void) => () => void;
}

/** Spread `scrollProps` onto the `ScrollView` and pass `area` to the components inside it. */
export function useScrollArea() {
  const [scrollArea] = useState(() => {
    const offset = new Animated.Value(0);
    const listeners = new Set<() => void>();
    const area: ScrollArea = {
      offset,
      subscribe(listener) {
        listeners.add(listener);
        return () => void listeners.delete(listener);
      },
    };
    const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      offset.setValue(nativeEvent.contentOffset.y);
      for (const listener of listeners) listener();
    };
    return { area, scrollProps: { onScroll, scrollEventThrottle: 16 } };
  });
  return scrollArea;
}
