/** An item counts as visible once this share of it has been on the screen for `MIN_VISIBLE_MS`. */
const MIN_VISIBLE_SHARE = 0.15;
export const MIN_VISIBLE_MS = 500;

/** Returns which share of a box is inside the window, from 0 to 1. */
export const getVisibleShare = (top: number, height: number, windowHeight: number) =>
  height > 0 ? Math.max(0, Math.min(top + height, windowHeight) - Math.max(top, 0)) / height : 0;

/** Tracks which items are visible. Calls `onLeave` for all items that disappeared before `onEnter` for new ones. */
export function createVisibilityTracker(onLeave: (index: number) => void, onEnter: (index: number) => void) {
  const inViewSince = new Map<number, number>();
  const visibleIndexes = new Set<number>();
  return {
    visibleIndexes,
    /**
     * Takes the visible share of each item. Returns whether to check again soon, because an item hasn't been visible
     * long enough.
     */
    update(shares: number[], now: number) {
      const isInView = (index: number) => shares[index] >= MIN_VISIBLE_SHARE;
      const newlyHidden = [...visibleIndexes].filter((index) => !isInView(index));
      for (const index of newlyHidden) visibleIndexes.delete(index);
      for (const index of newlyHidden) onLeave(index);
      for (const index of shares.keys()) {
        if (!isInView(index)) inViewSince.delete(index);
        else if (!inViewSince.has(index)) inViewSince.set(index, now);
      }
      const pending = [...inViewSince.keys()].filter((index) => !visibleIndexes.has(index));
      const newlyVisible = pending.filter((index) => now - (inViewSince.get(index) ?? now) >= MIN_VISIBLE_MS);
      for (const index of newlyVisible) visibleIndexes.add(index);
      for (const index of newlyVisible) onEnter(index);
      return newlyVisible.length < pending.length;
    },
  };
}
