import { useEffect, useRef } from 'react';
import { AppState } from 'react-native';

/** Milliseconds after which a customer who comes back finds newer figures: much may have changed meanwhile. */
const A_WHILE = 5 * 60_000;

/** Does it when the app comes back to the front after a while. */
export function useReturn(act: () => void) {
  const latest = useRef(act);
  latest.current = act;
  useEffect(() => {
    let seenAt = Date.now();
    const { remove } = AppState.addEventListener('change', (state) => {
      if (state === 'active' && Date.now() - seenAt > A_WHILE) latest.current();
      seenAt = Date.now();
    });
    return remove;
  }, []);
}
