import { useFocusEffect } from '@react-navigation/native';
import { startTransition, useCallback, useState } from 'react';
import { callLater } from 'rn-qlx-foundation/Components/useDelayedCall';

/**
 * Returns whether to render content outside the window, and a function to call when the user scrolls towards it. Without
 * a call, it renders after a second, so that it doesn't delay what is visible.
 */
export function useOffscreenContent(): [shouldRender: boolean, renderNow: () => void] {
  const [shouldRender, setShouldRender] = useState(false);
  const renderLater = useCallback(() => callLater(() => startTransition(() => setShouldRender(true))), []);
  useFocusEffect(renderLater); // waits while another screen covers this one
  return [shouldRender, useCallback(() => setShouldRender(true), [])];
}
