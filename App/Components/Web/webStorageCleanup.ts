import { useEffect } from 'react';
import { createValueStore } from 'rn-qlx-foundation/Components/createValueStore';
import type { PageStorageProps } from '../../Platform/PageStorage';

/** Entries to remove from the local storage of pages that have closed. */
type PendingCleanup = Omit<PageStorageProps, 'onCleaned'>;
const pendingCleanups = createValueStore<readonly PendingCleanup[]>([]);

export const useNextCleanup = () => pendingCleanups.useSelector(([first]) => first);
const removeCleanups = (isObsolete: (cleanup: PendingCleanup) => boolean) =>
  pendingCleanups.set(pendingCleanups.get().filter((cleanup) => !isObsolete(cleanup)));
export const markCleaned = (cleanup: PendingCleanup) => removeCleanups((pending) => pending === cleanup);
export const scheduleCleanup = (...cleanups: PendingCleanup[]) =>
  pendingCleanups.set([...pendingCleanups.get(), ...cleanups]);

/**
 * Entries that the app writes to the local storage of the assistant's and the loyalty club's pages to identify the
 * user.
 */
export const ASSISTANT_ENTRIES = ['accessToken', 'refreshToken', 'fullName'] as const;
export const CLUB_ENTRIES = ['X-React-Cookie'] as const;

/** Removes these entries from the page's local storage once the page has closed. */
export function useCleanupOnClose(origin = '', entries: object = {}) {
  const names = Object.keys(entries).join();
  useEffect(() => {
    if (!origin || !names) return;
    removeCleanups((cleanup) => cleanup.origin === origin && cleanup.keys?.join() === names);
    return () => scheduleCleanup({ origin, keys: names.split(',') });
  }, [origin, names]);
}
