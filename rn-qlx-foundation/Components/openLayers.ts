import { createValueStore } from './createValueStore';

const open = createValueStore(0);

/** Counts a layer as open until the returned function is called. */
export function registerOpenLayer() {
  open.set(open.get() + 1);
  return () => open.set(open.get() - 1);
}

/** Whether a sheet or another layer is open. Anything that opens automatically waits until it is closed. */
export const useIsLayerOpen = () => open.useSelector((count) => count > 0);
