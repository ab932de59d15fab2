// Used only by the operator's other apps.
import { useState } from 'react';

/** Returns the value before its latest change, or undefined if it hasn't changed yet. */
export function usePrevious<T>(value: T): T | undefined {
  const [known, setKnown] = useState<{ value: T; previous?: T }>({ value });
  if (Object.is(known.value, value)) return known.previous;
  setKnown({ value, previous: known.value });
  return known.value;
}
