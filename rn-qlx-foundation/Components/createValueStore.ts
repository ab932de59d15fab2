import { useSyncExternalStore } from 'react';

/** Holds a value outside React. Components re-render when the part that they select changes. */
export function createValueStore<Value>(first: Value) {
  let value = first;
  const listeners = new Set<() => void>();
  const listen = (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  return {
    get: () => value,
    set(next: Value) {
      value = next;
      for (const listener of listeners) listener();
    },
    /** Returns a function that removes the listener. */
    listen,
    /** `selector` must not create a new object on each call, because that would re-render endlessly. */
    useSelector: <Part>(selector: (value: Value) => Part) => useSyncExternalStore(listen, () => selector(value)),
  };
}
