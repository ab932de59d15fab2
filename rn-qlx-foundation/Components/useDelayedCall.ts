import { useEffect, useEffectEvent } from 'react';

const DELAY_MS = 1000;

/** Calls `callback` after a second. Returns a function that cancels the call. */
export function callLater(callback: () => void) {
  const timer = setTimeout(callback, DELAY_MS);
  return () => clearTimeout(timer);
}

/**
 * Calls `callback` a second after `isReady` becomes true. Use it to mount what is outside the window, so that it doesn't
 * delay what is visible.
 */
export function useDelayedCall(callback: () => void, isReady = true) {
  const call = useEffectEvent(callback);
  useEffect(() => (isReady ? callLater(() => call()) : undefined), [isReady]);
}
