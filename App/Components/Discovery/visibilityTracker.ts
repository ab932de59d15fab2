/** A glimpse, or a strip at the edge, doesn't count as seen. */
const MIN_VISIBLE_SHARE = 0.15;
export const MIN_VISIBLE_MS = 500;

/** What part of a box lies between the edges of the window. */
export const getVisibleShare = (top: number, height: number, windowHeight: number) =>
  height > 0 ? Math.max(0, Math.min(top + height, windowHeight) - Math.max(top, 0)) / height : 0;

/** Keeps which items a customer sees. `onLeave` comes for all that left before `onEnter` comes for any. */
export function createVisibilityTracker(onLeave: (index: number) => void, onEnter: (index: number) => void) {
  const seenSince = new Map<number, number>();
  const shown = new Set<number>();
  return {
    shown,
    /** Shares by position; true while an item has yet to be seen long enough. */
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
