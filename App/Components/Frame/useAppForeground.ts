import { useEffect, useRef } from 'react';
import { onAppForeground } from '../../Platform/onAppForeground';

/** Milliseconds after which a customer who comes back finds newer figures: much may have changed meanwhile. */
const A_WHILE = 5 * 60_000;

/** Does it when the app comes back to the front after a while. */
export function useAppForeground(act: () => void) {
  const latest = useRef(act);
  latest.current = act;
  useEffect(() => onAppForeground((away) => away > A_WHILE && latest.current()), []);
}
