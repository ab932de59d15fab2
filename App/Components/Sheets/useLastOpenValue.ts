import { useRef } from 'react';

/**
 * Returns the current value while a sheet is open, and then the last one, so that the content doesn't change during the
 * closing animation.
 */
export function useLastOpenValue<T>(isOpen: boolean, value: T): T {
  const shown = useRef(value);
  if (isOpen) shown.current = value;
  return shown.current;
}
