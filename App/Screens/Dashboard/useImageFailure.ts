import { useEffect, useState } from 'react';
import { useAppSelector } from '../../Store/hooks';
import { isLoading } from './loadDashboard';

/** Whether an image has failed to load, and a function to report that. Forgotten when the dashboard reloads. */
export function useImageFailure() {
  const [hasFailed, setFailed] = useState(false);
  const isReloading = useAppSelector(isLoading);
  useEffect(() => {
    if (isReloading) setFailed(false);
  }, [isReloading]);
  return [hasFailed, () => setFailed(true)] as const;
}
