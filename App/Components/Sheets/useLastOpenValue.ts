import { useRef } from 'react';

/** What a sheet shows: while it slides away it goes on showing what it showed, though all is reset. */
export function useLastOpenValue<T>(isOpen: boolean, value: T): T {
  const shown = useRef(value);
  if (isOpen) shown.current = value;
  return shown.current;
}
