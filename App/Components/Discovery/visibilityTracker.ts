/** An item counts as visible once this share of it has been on the screen for `MIN_VISIBLE_MS`. */
const MIN_VISIBLE_SHARE = 0.15;
export const MIN_VISIBLE_MS = 500;

/** Returns which share of a box is inside the window, from 0 to 1. */
export const getVisibleShare = (top: number, height: number, windowHeight: number) =>
  height > 0 ? Math.max(0, Math.min(top + height, windowHeight) - Math.max(top, 0)) / height : 0;

/** Tracks which items are visible. Calls `onLeave` for all items that disappeared before `onEnter` for new ones. */
export function createVisibilityTracker(onLeave: (index: number) => void, onEnter: (index: number) => void) {
  const seenSince = new Map<number, number>();
  const shown = new Set<number>();
  return {
    shown,
    /**
     * Takes the visible share of each item. Returns whether to check again soon, because an item hasn't been visible
     * long enough.
     */
    update(shares: number[], now: number) {
      const isSeen = (index: number) => shares[index] >= MIN_VISIBLE_SHARE;
      const newlyHidden = [...shown].filter((index) => !isSeen(index));
      for (const index of newlyHidden) shown.delete(index);
      for (const index of newlyHidden) onLeave(index);
      for (const index of shares.keys()) {
        if (!isSeen(index)) seenSince.delete(index);
        else if (!seenSince.has(index)) seenSince.set(index, now);
      }
      const pending = [...seenSince.keys()].filter((index) => !shown.has(index));
      const newlyShown = pending.filter((index) => now - (seenSince.get(index) ?? now) >= MIN_VISIBLE_MS);
      for (const index of newlyShown) shown.add(index);
      for (const index of newlyShown) onEnter(index);
      return newlyShown.length < pending.length;
    },
  };
}
