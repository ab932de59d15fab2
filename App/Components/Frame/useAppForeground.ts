import { useEffect, useRef } from 'react';
import { MAX_DATA_AGE_MS, onAppForeground } from '../../Platform/appState';

/**
 * Calls `callback` when the app returns after some minutes in the background, or after `minAwayMs`, because its data may be
 * outdated. Passes the time that the user was away, in ms.
 */
export function useAppForeground(callback: (awayMs: number) => void, minAwayMs = MAX_DATA_AGE_MS) {
  const latest = useRef(callback);
  latest.current = callback;
  useEffect(() => onAppForeground((awayMs) => awayMs >= minAwayMs && latest.current(awayMs)), [minAwayMs]);
}
