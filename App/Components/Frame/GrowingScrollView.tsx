import { type ComponentProps, createContext, startTransition, use, useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';

interface ScrollPosition {
  /** Height of the visible part. */
  height: number;
  offset: number;
  contentHeight: number;
  /** Called when one of these has changed. */
  listeners: Set<() => void>;
}

const PositionContext = createContext<ScrollPosition | null>(null);

const createPosition = (): ScrollPosition => ({ height: 0, offset: 0, contentHeight: 0, listeners: new Set() });

/** Scroll view for long lists. They use `useRowLimit`, so that only the rows render that the user scrolls to. */
export function GrowingScrollView({ onScroll, ...props }: ComponentProps<typeof ScrollView>) {
  const [position] = useState(createPosition);
  const move = (change: Partial<ScrollPosition>) => {
    Object.assign(position, change);
    for (const listener of position.listeners) listener();
  };
  return (
    <PositionContext value={position}>
      <PageScrollView
        scrollEventThrottle={16}
        {...props}
        onLayout={({ nativeEvent }) => move({ height: nativeEvent.layout.height })}
        onContentSizeChange={(_, contentHeight) => move({ contentHeight })}
        onScroll={(event) => {
          move({ offset: event.nativeEvent.contentOffset.y });
          onScroll?.(event);
        }}
      />
    </PositionContext>
  );
}

/**
 * Returns how many rows of a list to render. The number grows by `step` when the user approaches the end of the enclosing
 * `GrowingScrollView`: by default, two screens before it, so that the user doesn't notice. `minDistance` is in points.
 */
export function useRowLimit(rowCount: number, step: number, minDistance?: number): number {
  const position = use(PositionContext);
  const [limit, setLimit] = useState(step);
  /** The content has this height until the latest rows have their layout. */
  const previousHeight = useRef(0);
  useEffect(() => {
    if (!position || limit >= rowCount) return;
    const growNearEnd = () => {
      const { height, offset, contentHeight } = position;
      const isNearEnd = contentHeight - offset - height <= (minDistance ?? 2 * height);
      if (height === 0 || contentHeight === previousHeight.current || !isNearEnd) return;
      previousHeight.current = contentHeight;
      startTransition(() => setLimit(limit + step));
    };
    position.listeners.add(growNearEnd);
    return () => void position.listeners.delete(growNearEnd);
  }, [position, limit, rowCount, step, minDistance]);
  return position ? limit : rowCount;
}

interface ListSection {
  rows: readonly unknown[];
}

/** Like `useRowLimit`, for a list with titles. Returns the first sections, the last of them with its first rows. */
export function useFirstSections<Section extends ListSection>(sections: readonly Section[], step: number): Section[] {
  const countRows = ({ rows }: ListSection) => rows.length + 1; // a title counts as a row
  let rowsLeft = useRowLimit(
    sections.reduce((total, section) => total + countRows(section), 0),
    step,
  );
  return sections.flatMap((section) => {
    if (rowsLeft <= 0) return [];
    const rows = section.rows.slice(0, rowsLeft - 1);
    rowsLeft -= countRows({ rows });
    return { ...section, rows };
  });
}
