import { createContext, use, useState } from 'react';
import { Platform } from 'react-native';
import { createValueStore } from './createValueStore';

/** The layer that contains a component, if any. */
export const ParentLayerContext = createContext<{ windowId: object; isVisible: boolean } | undefined>(undefined);

/** Open windows, the lowest first. */
const stack = createValueStore<readonly object[]>([]);

/** Time that iOS needs to open or close a window before it can change the next one. */
export const WINDOW_CHANGE_MS = 100;

/** Adds a window to the top of the stack. Returns a function that removes it. */
export function addWindow(id: object) {
  stack.set([...stack.get(), id]);
  return () => stack.set(stack.get().filter((other) => other !== id));
}

/** Lets all other windows wait, because this one was hidden or shown again. */
export const delayOtherWindows = () => void setTimeout(addWindow({}), WINDOW_CHANGE_MS);

/**
 * On iOS, only the topmost window can open another one, and closing a window below it would close only those above.
 * Returns the ID of a layer's window, and whether it can open or close now.
 */
export function useWindowTurn() {
  const [id] = useState(() => ({}));
  const idBelow = use(ParentLayerContext)?.windowId;
  const canChange = stack.useSelector(
    (ids) => Platform.OS !== 'ios' || ids.at(-1) === (ids.includes(id) ? id : idBelow),
  );
  return { id, canChange };
}

/** Resolves once no window is open, so that the system can open one of its own. */
export const waitUntilWindowsClose = () =>
  new Promise<void>((resolve) => {
    const check = () => {
      if (stack.get().length > 0) return;
      stopListening();
      setTimeout(resolve, WINDOW_CHANGE_MS);
    };
    const stopListening = stack.listen(check);
    check();
  });

export const useIsWindowOpen = () => stack.useSelector((ids) => ids.length > 0);
