import { createContext, use } from 'react';
import { createValueStore } from './createValueStore';

/** Counts the open sheets and other layers of one screen, from their opening until they have slid away. */
export const createLayerCount = () => createValueStore(0);

/** For components outside any screen. */
const defaultLayerCount = createLayerCount();

/** Each screen provides its own count, because a screen that covers another one also hides its layers. */
export const LayerCountContext = createContext(defaultLayerCount);

export function registerOpenLayer(layerCount = defaultLayerCount) {
  layerCount.set(layerCount.get() + 1);
  return () => layerCount.set(layerCount.get() - 1);
}

/** Whether a layer of this screen is open. Anything that appears automatically waits until there is none. */
export const useIsLayerOpen = () => use(LayerCountContext).useSelector((count) => count > 0);
