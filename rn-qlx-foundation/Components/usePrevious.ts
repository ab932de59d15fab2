// Used only by the operator's other apps.
import { useState } from 'react';

/** Returns the value before its latest change, or undefined if it hasn't changed yet. */
export function usePrevious<T>(value: T): T | undefined {
  const [latest, setLatest] = useState<{ value: T; previous?: T }>({ value });
  if (Object.is(latest.value, value)) return latest.previous;
  setLatest({ value, previous: latest.value });
  return latest.value;
}
