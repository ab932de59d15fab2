import { useLayoutEffect } from 'react';
import type { Action } from 'redux';
import { store } from './store';

export interface SliceReset extends Action<string> {
  /** Slice whose requests are cancelled. Undefined for all other actions. */
  resetSlice?: string;
}

/**
 * Number of open screens that use each slice. The host may open the app's view a second time, and the same screen there,
 * before it closes the first.
 */
const screenCounts: Record<string, number> = {};

/**
 * Resets a slice when the screen that it belongs to closes, and cancels its requests. `reset` is the slice's action that
 * does so. Changes such as orders run to their end (see `watchChange`). Not for slices that several open screens share.
 */
export function useScreenState(reset: (() => Action<string>) & { slice: string }) {
  // A layout effect, because it runs before the next screen sends its requests.
  useLayoutEffect(() => {
    const { slice } = reset;
    const resetSlice = () => store.dispatch({ ...reset(), resetSlice: slice } satisfies SliceReset);
    const otherCount = screenCounts[slice] ?? 0;
    if (otherCount > 0) resetSlice();
    screenCounts[slice] = otherCount + 1;
    return () => {
      screenCounts[slice]--;
      if (screenCounts[slice] === 0) resetSlice(); // otherwise, the other screen needs the data
    };
  }, [reset]);
}
