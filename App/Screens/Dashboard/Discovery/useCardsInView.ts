import { type RefObject, useEffect, useRef } from 'react';
import { Dimensions, type View } from 'react-native';
import type { ScrollArea } from './scrollArea';
import type { CardInstance } from './types';
import { createVisibilityTracker, getVisibleShare, MIN_VISIBLE_MS } from './visibilityTracker';

/** Time between visibility checks while scrolling. */
const SCROLL_INTERVAL_MS = 100;

const measureVisibleShare = (view: View | null) =>
  new Promise<number>((resolve) => {
    if (!view) return resolve(0);
    view.measureInWindow((_x, top, _width, height) =>
      resolve(getVisibleShare(top, height, Dimensions.get('window').height)),
    );
  });

/**
 * Notifies cards when they become visible or hidden, and when the area scrolls. Returns the indexes of the visible
 * cards.
 */
export function useCardsInView(
  cards: RefObject<(CardInstance | null)[]>,
  viewsRef: RefObject<(View | null)[]>,
  itemCount: number,
  area?: ScrollArea,
) {
  const trackerRef = useRef<ReturnType<typeof createVisibilityTracker>>(undefined);
  trackerRef.current ??= createVisibilityTracker(
    (index) => cards.current[index]?.dispose?.(),
    (index) => cards.current[index]?.init?.(),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: also check the visibility of new items
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isUnmounted = false;
    const scheduleCheck = (delay: number) => {
      timer ??= setTimeout(checkVisibility, delay);
    };
    async function checkVisibility() {
      const shares = await Promise.all(viewsRef.current.map(measureVisibleShare));
      timer = undefined;
      if (!isUnmounted && trackerRef.current?.update(shares, Date.now())) scheduleCheck(MIN_VISIBLE_MS);
    }
    scheduleCheck(0);
    const unsubscribe = area?.subscribe(() => {
      for (const card of cards.current) card?.onScroll?.(area.offset);
      scheduleCheck(SCROLL_INTERVAL_MS);
    });
    return () => {
      isUnmounted = true;
      clearTimeout(timer);
      unsubscribe?.();
    };
  }, [cards, viewsRef, itemCount, area]);
  return trackerRef.current.visibleIndexes;
}
