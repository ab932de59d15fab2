import { useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

/** What a scroll area tells those inside it that want to know where they stand. */
export interface ScrollArea {
  /** Follows how far it is scrolled down. */
  offset: Animated.Value;
  /** Gives back what ends the listening. */
  subscribe: (listener: () => void) => () => void;
}

/** `<ScrollView {...scrollProps}>` around what is given the `area`. */
export function useScrollArea() {
  const [made] = useState(() => {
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
  return made;
}
