import { useEffect } from 'react';
import { createValueStore } from 'rn-qlx-foundation/Components/createValueStore';
import type { PageStorageProps } from '../../Platform/PageStorage';

/** Entries to remove from the local storage of pages that have closed. */
type PendingCleanup = Omit<PageStorageProps, 'onCleaned'>;
const pendingCleanups = createValueStore<readonly PendingCleanup[]>([]);

export const useNextCleanup = () => pendingCleanups.useSelector(([first]) => first);
const removeCleanups = (isGone: (one: PendingCleanup) => boolean) =>
  pendingCleanups.set(pendingCleanups.get().filter((one) => !isGone(one)));
export const markCleaned = (cleanup: PendingCleanup) => removeCleanups((one) => one === cleanup);
export const scheduleCleanup = (...more: PendingCleanup[]) => pendingCleanups.set([...pendingCleanups.get(), ...more]);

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
    removeCleanups((one) => one.origin === origin && one.keys?.join() === names);
    return () => scheduleCleanup({ origin, keys: names.split(',') });
  }, [origin, names]);
}
