/** A glimpse, or a strip at the edge, doesn't count as seen. */
const LEAST_SHARE = 0.15;
export const LEAST_TIME = 500;

/** What part of a box lies between the edges of the window. */
export const visibleShare = (top: number, height: number, windowHeight: number) =>
  height > 0 ? Math.max(0, Math.min(top + height, windowHeight) - Math.max(top, 0)) / height : 0;

/** Keeps which items a customer sees. `onLeave` comes for all that left before `onEnter` comes for any. */
export function createViewKeeper(onLeave: (index: number) => void, onEnter: (index: number) => void) {
  const seenSince = new Map<number, number>();
  const shown = new Set<number>();
  return {
    shown,
    /** Shares by position; true while an item has yet to be seen long enough. */
    update(shares: number[], now: number) {
      const isSeen = (index: number) => shares[index] >= LEAST_SHARE;
      const left = [...shown].filter((index) => !isSeen(index));
      for (const index of left) shown.delete(index);
      for (const index of left) onLeave(index);
      for (const index of shares.keys()) {
        if (!isSeen(index)) seenSince.delete(index);
        else if (!seenSince.has(index)) seenSince.set(index, now);
      }
      const entered = [...seenSince.keys()].filter((index) => !shown.has(index));
      const ripe = entered.filter((index) => now - (seenSince.get(index) ?? now) >= LEAST_TIME);
      for (const index of ripe) shown.add(index);
      for (const index of ripe) onEnter(index);
      return ripe.length < entered.length;
    },
  };
}
