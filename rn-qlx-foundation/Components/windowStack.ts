import { createContext, use, useState } from 'react';
import { Platform } from 'react-native';
import { createValueStore } from './createValueStore';

/** The layer that contains a component, if any. */
export const ParentLayerContext = createContext<{ windowId: object; isVisible: boolean } | undefined>(undefined);

/** Open windows, the lowest first. */
const stack = createValueStore<readonly object[]>([]);

/** Time that iOS needs to open or close a window before it can change the next one. */
export const WINDOW_CHANGE_MS = 100;

function addWindow(id: object) {
  stack.set([...stack.get(), id]);
  return () => stack.set(stack.get().filter((other) => other !== id));
}

/** Makes all other windows wait, because one is about to close or to be shown again. */
export const delayOtherWindows = () => void setTimeout(addWindow({}), WINDOW_CHANGE_MS);

/** On iOS, only the topmost window can open another one, and closing a window below it would close only those above. */
const canChange = (ids: readonly object[], id: object, idBelow?: object) =>
  Platform.OS !== 'ios' || ids.at(-1) === (ids.includes(id) ? id : idBelow);

/**
 * Adds a window to the top of the stack. Returns a function that removes it, or undefined if another layer has just
 * opened in its place.
 */
export const openWindow = (id: object, idBelow?: object) =>
  canChange(stack.get(), id, idBelow) ? addWindow(id) : undefined;

/** Returns the ID of a layer's window, that of the window below, and whether the layer can open or close now. */
export function useWindowTurn() {
  const [id] = useState(() => ({}));
  const idBelow = use(ParentLayerContext)?.windowId;
  return { id, idBelow, canChange: stack.useSelector((ids) => canChange(ids, id, idBelow)) };
}

/** Resolves once no window has been open for a moment, so that the system can open one of its own. */
export const waitUntilWindowsClose = () =>
  new Promise<void>((resolve) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const finish = () => {
      stopListening();
      resolve();
    };
    const check = () => {
      clearTimeout(timer); // a window may open during the wait
      if (stack.get().length === 0) timer = setTimeout(finish, WINDOW_CHANGE_MS);
    };
    const stopListening = stack.listen(check);
    check();
  });

export const isWindowOpen = () => stack.get().length > 0;
export const useIsWindowOpen = () => stack.useSelector((ids) => ids.length > 0);
