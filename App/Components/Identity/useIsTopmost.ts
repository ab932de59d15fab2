import { useLayoutEffect, useState, useSyncExternalStore } from 'react';

/** The screens that have a selector, the topmost last. */
const hosts = new Set<object>();
const listeners = new Set<() => void>();

const tell = () => {
  for (const listener of listeners) listener();
};
const listen = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** Of several screens that have a selector one alone shows it, whatever else lies above them. */
export function useIsTopmost() {
  const [host] = useState(() => ({}));
  useLayoutEffect(() => {
    hosts.add(host);
    tell();
    return () => {
      hosts.delete(host);
      tell();
    };
  }, [host]);
  return useSyncExternalStore(listen, () => [...hosts].at(-1) === host);
}
