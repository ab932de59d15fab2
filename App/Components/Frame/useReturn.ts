import { useEffect, useRef } from 'react';
import { onReturn } from '../../Platform/onReturn';

/** Milliseconds after which a customer who comes back finds newer figures: much may have changed meanwhile. */
const A_WHILE = 5 * 60_000;

/** Does it when the app comes back to the front after a while. */
export function useReturn(act: () => void) {
  const latest = useRef(act);
  latest.current = act;
  useEffect(() => onReturn((away) => away > A_WHILE && latest.current()), []);
}
