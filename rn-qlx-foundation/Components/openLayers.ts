import { createValueStore } from './createValueStore';

const open = createValueStore(0);

/** A layer counts itself from its opening until it has slid away. */
export function registerOpenLayer() {
  open.set(open.get() + 1);
  return () => open.set(open.get() - 1);
}

/** Whether a sheet or another layer is open: what comes by itself waits until there is none. */
export const useIsLayerOpen = () => open.useSelector((count) => count > 0);
