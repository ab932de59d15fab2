import { useSyncExternalStore } from 'react';

let open = 0;
const listeners = new Set<() => void>();

function change(by: 1 | -1) {
  open += by;
  for (const listener of listeners) listener();
}

/** A layer counts itself from its opening until it has slid away. */
export function countLayer() {
  change(1);
  return () => change(-1);
}

const listen = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** Whether a sheet or another layer is open: what comes by itself waits until there is none. */
export const useIsLayerOpen = () => useSyncExternalStore(listen, () => open > 0);
