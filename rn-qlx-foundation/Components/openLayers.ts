import { createContext, use } from 'react';
import { createValueStore } from './createValueStore';

function createLayerCount() {
  const count = createValueStore(0);
  return {
    /** Counts a layer until the returned function is called. */
    add() {
      count.set(count.get() + 1);
      return () => count.set(count.get() - 1);
    },
    useIsPositive: () => count.useSelector((value) => value > 0),
  };
}

/** The sheets and other layers directly above a screen or above another layer. */
export const createLayersAbove = () => ({
  open: createLayerCount(),
  /** Without closing layers: while one slides off the screen, users already see what is below. */
  visible: createLayerCount(),
});

const defaultLayers = createLayersAbove();
/** Each screen and each layer has its own, because a screen that covers another one also hides its layers. */
export const LayersAboveContext = createContext(defaultLayers);

/** Used only by tests, whose components aren't inside a screen. */
export const registerOpenLayer = defaultLayers.open.add;
export const registerVisibleLayer = defaultLayers.visible.add;

/** Whether a layer is open above this part of the app. Anything that opens automatically waits until it is closed. */
export const useIsLayerOpen = () => use(LayersAboveContext).open.useIsPositive();
export const useIsLayerVisible = () => use(LayersAboveContext).visible.useIsPositive();
