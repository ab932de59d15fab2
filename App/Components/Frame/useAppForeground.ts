import { useEffect, useRef } from 'react';
import { onAppForeground } from '../../Platform/onAppForeground';

/** Milliseconds after which a customer who comes back finds newer figures: much may have changed meanwhile. */
const MIN_AWAY_MS = 5 * 60_000;

/** Does it when the app comes back to the front after a while. */
export function useAppForeground(callback: () => void) {
  const latest = useRef(callback);
  latest.current = callback;
  useEffect(() => onAppForeground((awayMs) => awayMs > MIN_AWAY_MS && latest.current()), []);
}
