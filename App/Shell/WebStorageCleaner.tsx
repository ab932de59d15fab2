import { useEffect } from 'react';
import { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';
import { useHasLasted } from 'rn-qlx-foundation/Components/useHasLasted';
import {
  ASSISTANT_ENTRIES,
  CLUB_ENTRIES,
  markCleaned,
  scheduleCleanup,
  useNextCleanup,
} from '../Components/Web/webStorageCleanup';
import { appConfig } from '../Config/appConfig';
import { getPageOrigin } from '../Platform/getPageOrigin';
import { useAppSelector } from '../Store/hooks';
import { store } from '../Store/store';

const PageStorage = lazyComponent(
  () => import('../Platform/PageStorage').then((file) => file.PageStorage),
  () => null,
);

/** Pages that identify the user by entries that the app writes to their local storage. */
const PAGES = [
  { address: appConfig.kiru_url, keys: [...ASSISTANT_ENTRIES] },
  { address: appConfig.loyalty_url, keys: [...CLUB_ENTRIES] },
].flatMap(({ address, keys }) => {
  const origin = getPageOrigin(address);
  return origin ? { origin, keys } : [];
});
const ORIGINS = new Set(PAGES.map(({ origin }) => origin));

/**
 * Starting a web view is slow. Wait until the user can see their account. Clearing the whole storage doesn't wait, because
 * it would also remove the entries of a user who has signed in and opened one of the pages in the meantime.
 */
const CLEANUP_DELAY_MS = 5000;

/**
 * Removes the app's entries from the local storage of web pages when they close. Also does so at startup, because the
 * app may have been closed while a page was open. When no user is signed in, clears the whole storage of these
 * pages.
 */
export function WebStorageCleaner() {
  const isSignedOut = useAppSelector(({ auth }) => auth.user === null);
  const isDelayOver = useHasLasted(true, CLEANUP_DELAY_MS);
  useEffect(() => {
    if (store.getState().auth.user) scheduleCleanup(...PAGES);
  }, []);
  useEffect(() => {
    if (isSignedOut) scheduleCleanup(...[...ORIGINS].map((origin) => ({ origin })));
  }, [isSignedOut]);
  const cleanup = useNextCleanup();
  return (
    cleanup &&
    (isDelayOver || isSignedOut || !cleanup.keys) && (
      <PageStorage key={`${cleanup.origin} ${cleanup.keys}`} {...cleanup} onCleaned={() => markCleaned(cleanup)} />
    )
  );
}
