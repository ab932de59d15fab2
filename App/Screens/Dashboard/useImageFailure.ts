import { useEffect, useState } from 'react';
import { store } from '../../Store/store';
import { isLoading } from './loadDashboard';

/** Whether an image has failed to load, and a function to report that. Forgotten when the dashboard reloads. */
export function useImageFailure() {
  const [hasFailed, setFailed] = useState(false);
  // Subscribes only after a failure, so that a reload doesn't render all images again.
  useEffect(() => {
    if (!hasFailed) return;
    let wasLoading = isLoading(store.getState());
    return store.subscribe(() => {
      const isReloading = isLoading(store.getState());
      if (isReloading && !wasLoading) setFailed(false);
      wasLoading = isReloading;
    });
  }, [hasFailed]);
  return [hasFailed, () => setFailed(true)] as const;
}
