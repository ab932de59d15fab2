import { useEffect } from 'react';
import { createValueStore } from 'rn-qlx-foundation/Components/createValueStore';
import type { PageStorageProps } from '../../Platform/PageStorage';

/** What the app has put into the storage of pages that have closed since. */
type Leftover = Omit<PageStorageProps, 'onCleaned'>;
const leftovers = createValueStore<readonly Leftover[]>([]);

export const useLeftover = () => leftovers.useSelector(([first]) => first);
const without = (isGone: (one: Leftover) => boolean) => leftovers.set(leftovers.get().filter((one) => !isGone(one)));
export const markCleaned = (leftover: Leftover) => without((one) => one === leftover);
export const leaveBehind = (...more: Leftover[]) => leftovers.set([...leftovers.get(), ...more]);

/** What the app puts into the storage of the assistant's page, and of the club's: they know their customer by it. */
export const ASSISTANT_ENTRIES = ['accessToken', 'refreshToken', 'fullName'] as const;
export const CLUB_ENTRIES = ['X-React-Cookie'] as const;

/** An open page keeps its entries. */
export function useEntriesWhileOpen(origin = '', entries: object = {}) {
  const names = Object.keys(entries).join();
  useEffect(() => {
    if (!origin || !names) return;
    without((one) => one.origin === origin && one.keys?.join() === names);
    return () => leaveBehind({ origin, keys: names.split(',') });
  }, [origin, names]);
}
