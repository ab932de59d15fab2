import { useSyncExternalStore } from 'react';

/** A value that lives outside any component. Whoever uses a part of it is drawn anew when that part changes. */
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
    /** `selector` gives a plain value or an object that the value holds: one that it makes anew would draw without end. */
    useSelector: <Part>(selector: (value: Value) => Part) => useSyncExternalStore(listen, () => selector(value)),
  };
}
