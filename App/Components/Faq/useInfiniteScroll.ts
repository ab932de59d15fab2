import { useEffect, useRef, useState } from 'react';
import type { ScrollViewProps } from 'react-native';

/** From the end of what is shown, in points. */
const END_THRESHOLD = 20;
/** Milliseconds until texts have their height. */
const LAYOUT_DELAY_MS = 500;

/** How many pages of a list are shown: one more with each arrival at the end of those that are. */
export function useInfiniteScroll(pageCount: number) {
  const [shown, setShown] = useState(1);
  const view = useRef({ height: 0, offset: 0, length: 0 }).current;
  const showNextPage = () => {
    const isAtEnd = view.height > 0 && view.height + view.offset >= view.length - END_THRESHOLD;
    if (isAtEnd && shown < pageCount) setShown(shown + 1);
  };
  // A page too short to be scrolled is followed by the next.
  useEffect(() => {
    const settled = setTimeout(showNextPage, LAYOUT_DELAY_MS);
    return () => clearTimeout(settled);
  });
  const scrolling: ScrollViewProps = {
    scrollEventThrottle: 16,
    onLayout: ({ nativeEvent }) => {
      view.height = nativeEvent.layout.height;
    },
    onContentSizeChange: (_, length) => {
      view.length = length;
    },
    onScroll: ({ nativeEvent }) => {
      view.offset = nativeEvent.contentOffset.y;
      showNextPage();
    },
  };
  return { shown, scrolling };
}
