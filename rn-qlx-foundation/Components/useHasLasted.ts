import { useEffect, useState } from 'react';

/** Whether `isActive` has been true for this time without a break. */
export function useHasLasted(isActive: boolean, ms: number) {
  const [hasLasted, setLasted] = useState(false);
  useEffect(() => {
    if (!isActive) return;
    const timer = setTimeout(setLasted, ms, true);
    return () => {
      clearTimeout(timer);
      setLasted(false);
    };
  }, [isActive, ms]);
  return hasLasted;
}
