import { useLayoutEffect, useState } from 'react';
import { createValueStore } from 'rn-qlx-foundation/Components/createValueStore';

/** Mounted selectors, the topmost last. */
const mountedSelectors = createValueStore<readonly object[]>([]);

/** Whether this selector is on the topmost screen that has one. The others stay closed. */
export function useIsTopmostSelector() {
  const [selectorId] = useState(() => ({}));
  useLayoutEffect(() => {
    mountedSelectors.set([...mountedSelectors.get(), selectorId]);
    return () => mountedSelectors.set(mountedSelectors.get().filter((id) => id !== selectorId));
  }, [selectorId]);
  return mountedSelectors.useSelector((ids) => ids.at(-1) === selectorId);
}
