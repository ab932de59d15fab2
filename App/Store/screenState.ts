import { useLayoutEffect } from 'react';
import type { Action } from 'redux';
import { store } from './store';

export interface SliceReset extends Action<string> {
  /** Slice whose requests are cancelled. Undefined for all other actions. */
  resetSlice?: string;
}

/**
 * Resets a slice when the screen that it belongs to closes, and cancels its requests. `reset` is the slice's action that
 * does so. Changes such as orders run to their end (see `watchChange`). Not for slices that several open screens share.
 */
export function useScreenState(reset: (() => Action<string>) & { slice: string }) {
  // A layout effect, because it runs before the next screen sends its requests.
  useLayoutEffect(
    () => () => void store.dispatch({ ...reset(), resetSlice: reset.slice } satisfies SliceReset),
    [reset],
  );
}
