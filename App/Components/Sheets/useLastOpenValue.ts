import { useRef } from 'react';

/**
 * Returns the current value while a sheet is open, and then the last one, so that the content doesn't change during the
 * closing animation.
 */
export function useLastOpenValue<T>(isOpen: boolean, value: T): T {
  const lastOpenValue = useRef(value);
  if (isOpen) lastOpenValue.current = value;
  return lastOpenValue.current;
}
