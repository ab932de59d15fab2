import { useEffect, useRef, useState } from 'react';
import type { ScrollViewProps } from 'react-native';

const END_THRESHOLD = 20;
/** Time until texts have their final height. */
const LAYOUT_DELAY_MS = 500;

/** Shows one more page of a list each time the user scrolls to the end. Spread `scrollProps` onto the `ScrollView`. */
export function useInfiniteScroll(pageCount: number) {
  const [shownPageCount, setShownPageCount] = useState(1);
  const view = useRef({ height: 0, offset: 0, length: 0 }).current;
  const showNextPage = () => {
    const isAtEnd = view.height > 0 && view.height + view.offset >= view.length - END_THRESHOLD;
    if (isAtEnd && shownPageCount < pageCount) setShownPageCount(shownPageCount + 1);
  };
  // Users can't scroll a page that is shorter than the view, so the next one is added automatically.
  useEffect(() => {
    const timer = setTimeout(showNextPage, LAYOUT_DELAY_MS);
    return () => clearTimeout(timer);
  });
  const scrollProps: ScrollViewProps = {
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
  return { shownPageCount, scrollProps };
}
