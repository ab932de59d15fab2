import { useLayoutEffect, useState } from 'react';
import { createValueStore } from 'rn-qlx-foundation/Components/createValueStore';

/** The screens that have a selector, the topmost last. */
const hosts = createValueStore<readonly object[]>([]);

/** Of several screens that have a selector one alone shows it, whatever else lies above them. */
export function useIsTopmost() {
  const [host] = useState(() => ({}));
  useLayoutEffect(() => {
    hosts.set([...hosts.get(), host]);
    return () => hosts.set(hosts.get().filter((other) => other !== host));
  }, [host]);
  return hosts.useSelector((all) => all.at(-1) === host);
}
