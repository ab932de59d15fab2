import { useEffect, useRef } from 'react';
import { onAppForeground } from '../../Platform/appState';

const MIN_AWAY_MS = 5 * 60_000;

/**
 * Calls `callback` when the app returns after some minutes in the background, or after `minAwayMs`, because its data may be
 * outdated.
 */
export function useAppForeground(callback: () => void, minAwayMs = MIN_AWAY_MS) {
  const latest = useRef(callback);
  latest.current = callback;
  useEffect(() => onAppForeground((awayMs) => awayMs >= minAwayMs && latest.current()), [minAwayMs]);
}
