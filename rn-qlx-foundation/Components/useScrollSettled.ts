import { useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

type Offset = { x: number; y: number };
type Event = NativeSyntheticEvent<NativeScrollEvent>;

/** After a finger has gone, the momentum may still take over. */
const RELEASE_MS = 10;
/** A browser tells neither the end of a drag nor of the momentum: there the scrolling rests when it has been quiet. */
const QUIET_MS = 120;

/** Properties for a scroll view; tells where it came to rest, possibly twice. */
export function useScrollSettled(onSettled: (offset: Offset) => void) {
  const latest = useRef(onSettled);
  latest.current = onSettled;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isHeld = useRef(false);
  const pendingOffset = useRef<Offset>(undefined); // since it last came to rest
  useEffect(() => () => clearTimeout(timer.current), []);

  const settle = () => {
    clearTimeout(timer.current);
    if (isHeld.current || !pendingOffset.current) return;
    latest.current(pendingOffset.current);
    pendingOffset.current = undefined;
  };
  const settleIn = (wait: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(settle, wait);
  };
  const hold = () => {
    isHeld.current = true;
    clearTimeout(timer.current);
  };
  const release = (wait: number) => {
    isHeld.current = false;
    settleIn(wait);
  };
  const recordOffset = ({ nativeEvent }: Event) => {
    pendingOffset.current = nativeEvent.contentOffset;
  };

  return {
    scrollEventThrottle: 16,
    onTouchStart: hold,
    onTouchEnd: () => release(QUIET_MS),
    onTouchCancel: () => release(QUIET_MS),
    onScroll: (event: Event) => {
      recordOffset(event);
      settleIn(QUIET_MS);
    },
    onScrollBeginDrag: hold,
    onScrollEndDrag: (event: Event) => {
      recordOffset(event);
      release(RELEASE_MS);
    },
    onMomentumScrollBegin: () => clearTimeout(timer.current),
    onMomentumScrollEnd: (event: Event) => {
      recordOffset(event);
      settle();
    },
  };
}
