import { useEffect, useEffectEvent } from 'react';

const DELAY_MS = 1000;

/**
 * Calls `callback` a second after `isReady` becomes true. Use it to mount what is outside the window, so that it doesn't
 * delay what is visible.
 */
export function useDelayedCall(callback: () => void, isReady = true) {
  const call = useEffectEvent(callback);
  useEffect(() => {
    if (!isReady) return;
    const timer = setTimeout(() => call(), DELAY_MS);
    return () => clearTimeout(timer);
  }, [isReady]);
}
