import { createValueStore } from './createValueStore';

function createLayerCount() {
  const count = createValueStore(0);
  return {
    add() {
      count.set(count.get() + 1);
      return () => count.set(count.get() - 1);
    },
    useIsPositive: () => count.useSelector((value) => value > 0),
  };
}

const open = createLayerCount();
const visible = createLayerCount();

/** Counts a layer as open until the returned function is called. */
export const registerOpenLayer = open.add;

/** Whether a sheet or another layer is open. Anything that opens automatically waits until it is closed. */
export const useIsLayerOpen = open.useIsPositive;

/** The same for layers that aren't closing: while one slides off the screen, users already see what is below. */
export const registerVisibleLayer = visible.add;
export const useIsLayerVisible = visible.useIsPositive;
