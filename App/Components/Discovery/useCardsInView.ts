import { type RefObject, useEffect, useRef } from 'react';
import { Dimensions, type View } from 'react-native';
import { createViewKeeper, LEAST_TIME, visibleShare } from './inView';
import type { ScrollArea } from './scrollArea';
import type { CardInstance } from './types';

/** Between two looks while the area is scrolled. */
const SCROLL_INTERVAL_MS = 100;

const shareOf = (place: View | null) =>
  new Promise<number>((resolve) => {
    if (!place) return resolve(0);
    place.measureInWindow((_x, top, _width, height) =>
      resolve(visibleShare(top, height, Dimensions.get('window').height)),
    );
  });

/** Tells each card when a customer begins and ceases to see it, and that the area around it is scrolled. */
export function useCardsInView(
  cards: RefObject<(CardInstance | null)[]>,
  places: RefObject<(View | null)[]>,
  area?: ScrollArea,
) {
  const keeper = useRef<ReturnType<typeof createViewKeeper>>(undefined);
  keeper.current ??= createViewKeeper(
    (index) => cards.current[index]?.dispose?.(),
    (index) => cards.current[index]?.init?.(),
  );
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const lookIn = (pause: number) => {
      timer ??= setTimeout(look, pause);
    };
    async function look() {
      const shares = await Promise.all(places.current.map(shareOf));
      timer = undefined;
      if (!isOver && keeper.current?.update(shares, Date.now())) lookIn(LEAST_TIME);
    }
    lookIn(0);
    const end = area?.listen(() => {
      for (const card of cards.current) card?.onScroll?.(area.offset);
      lookIn(SCROLL_INTERVAL_MS);
    });
    return () => {
      isOver = true;
      clearTimeout(timer);
      end?.();
    };
  }, [cards, places, area]);
  return keeper.current.shown;
}
