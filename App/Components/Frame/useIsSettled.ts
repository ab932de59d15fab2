import { useState } from 'react';
import { useHasLasted } from 'rn-qlx-foundation/Components/useHasLasted';

const MAX_WAIT_MS = 3000;

/**
 * Whether data has loaded or failed to load, so that the content below it can appear without being moved later. Also true
 * after three seconds, because users shouldn't wait longer. Stays true when the data reloads.
 */
export function useIsSettled(isLoading: boolean) {
  const hasTimedOut = useHasLasted(isLoading, MAX_WAIT_MS);
  const [isSettled, setSettled] = useState(!isLoading);
  if (!isSettled && (!isLoading || hasTimedOut)) setSettled(true);
  return isSettled;
}
