import { useState } from 'react';

/** The value that the component had before its latest change; nothing at first. */
export function usePrevious<T>(value: T): T | undefined {
  const [known, setKnown] = useState<{ value: T; previous?: T }>({ value });
  if (Object.is(known.value, value)) return known.previous;
  setKnown({ value, previous: known.value });
  return known.value;
}
