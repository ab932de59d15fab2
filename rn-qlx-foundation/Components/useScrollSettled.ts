import { useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

type Offset = { x: number; y: number };
type Event = NativeSyntheticEvent<NativeScrollEvent>;

/** Time for the momentum to take over after the user lets go. */
const RELEASE_MS = 10;
/** Browsers don't report the end of a drag or of the momentum, so wait until there are no more scroll events. */
const QUIET_MS = 120;

/** Returns props for a scroll view. Reports where the scrolling stopped, possibly twice. */
export function useScrollSettled(onSettled: (offset: Offset) => void) {
  const latest = useRef(onSettled);
  latest.current = onSettled;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isHeld = useRef(false);
  const pendingOffset = useRef<Offset>(undefined); // undefined once it has been reported
  useEffect(() => () => clearTimeout(timer.current), []);

  const reportOffset = () => {
    clearTimeout(timer.current);
    if (isHeld.current || !pendingOffset.current) return;
    latest.current(pendingOffset.current);
    pendingOffset.current = undefined;
  };
  const scheduleReport = (delayMs: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(reportOffset, delayMs);
  };
  const hold = () => {
    isHeld.current = true;
    clearTimeout(timer.current);
  };
  const release = (delayMs: number) => {
    isHeld.current = false;
    scheduleReport(delayMs);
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
      scheduleReport(QUIET_MS);
    },
    onScrollBeginDrag: hold,
    onScrollEndDrag: (event: Event) => {
      recordOffset(event);
      release(RELEASE_MS);
    },
    onMomentumScrollBegin: () => clearTimeout(timer.current),
    onMomentumScrollEnd: (event: Event) => {
      recordOffset(event);
      reportOffset();
    },
  };
}
