import { useLayoutEffect, useState } from 'react';
import { createValueStore } from 'rn-qlx-foundation/Components/createValueStore';

/** The screens that have a selector, the topmost last. */
const mountedSelectors = createValueStore<readonly object[]>([]);

/** Of several screens that have a selector one alone shows it, whatever else lies above them. */
export function useIsTopmostSelector() {
  const [selectorId] = useState(() => ({}));
  useLayoutEffect(() => {
    mountedSelectors.set([...mountedSelectors.get(), selectorId]);
    return () => mountedSelectors.set(mountedSelectors.get().filter((other) => other !== selectorId));
  }, [selectorId]);
  return mountedSelectors.useSelector((all) => all.at(-1) === selectorId);
}
