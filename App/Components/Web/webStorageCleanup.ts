import { useEffect } from 'react';
import { createValueStore } from 'rn-qlx-foundation/Components/createValueStore';
import type { PageStorageProps } from '../../Platform/PageStorage';

/** What the app has put into the storage of pages that have closed since. */
type PendingCleanup = Omit<PageStorageProps, 'onCleaned'>;
const pendingCleanups = createValueStore<readonly PendingCleanup[]>([]);

export const useNextCleanup = () => pendingCleanups.useSelector(([first]) => first);
const removeCleanups = (isGone: (one: PendingCleanup) => boolean) =>
  pendingCleanups.set(pendingCleanups.get().filter((one) => !isGone(one)));
export const markCleaned = (cleanup: PendingCleanup) => removeCleanups((one) => one === cleanup);
export const scheduleCleanup = (...more: PendingCleanup[]) => pendingCleanups.set([...pendingCleanups.get(), ...more]);

/** What the app puts into the storage of the assistant's page, and of the club's: they know their customer by it. */
export const ASSISTANT_ENTRIES = ['accessToken', 'refreshToken', 'fullName'] as const;
export const CLUB_ENTRIES = ['X-React-Cookie'] as const;

/** An open page keeps its entries. */
export function useCleanupOnClose(origin = '', entries: object = {}) {
  const names = Object.keys(entries).join();
  useEffect(() => {
    if (!origin || !names) return;
    removeCleanups((one) => one.origin === origin && one.keys?.join() === names);
    return () => scheduleCleanup({ origin, keys: names.split(',') });
  }, [origin, names]);
}
