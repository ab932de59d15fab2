import { useEffect, useState } from 'react';
import { appConfig } from '../../Config/appConfig';
import { pageOrigin } from '../../Platform/pageOrigin';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { lazyComponent } from '../Frame/lazyComponent';
import { ASSISTANT_ENTRIES, CLUB_ENTRIES, markCleaned, scheduleCleanup, useNextCleanup } from './webStorageCleanup';

const PageStorage = lazyComponent(
  () => import('../../Platform/PageStorage').then((file) => file.PageStorage),
  () => null,
);

/** The pages that know their customer by what the app puts into their storage. */
const PAGES = [
  { address: appConfig.kiru_url, keys: [...ASSISTANT_ENTRIES] },
  { address: appConfig.loyalty_url, keys: [...CLUB_ENTRIES] },
].flatMap(({ address, keys }) => {
  const origin = pageOrigin(address);
  return origin ? { origin, keys } : [];
});
const ORIGINS = new Set(PAGES.map(({ origin }) => origin));

/** A web view takes a phone's time: whoever has come for their account has it before. */
const CLEANUP_DELAY_MS = 5000;

/**
 * Takes out of the pages' storage what the app has put there: of a page that has closed its entries, at each start those
 * of the run before, which may have ended with a page open, and while nobody is signed in all that there is.
 */
export function WebStorageCleaner() {
  const isSignedOut = useAppSelector(({ auth }) => auth.user === null);
  const [isDelayOver, setDelayOver] = useState(false);
  useEffect(() => {
    if (store.getState().auth.user) scheduleCleanup(...PAGES);
    const timer = setTimeout(() => setDelayOver(true), CLEANUP_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    if (isSignedOut) scheduleCleanup(...[...ORIGINS].map((origin) => ({ origin })));
  }, [isSignedOut]);
  const cleanup = useNextCleanup();
  return (
    cleanup &&
    (isDelayOver || isSignedOut) && (
      <PageStorage key={`${cleanup.origin} ${cleanup.keys}`} {...cleanup} onCleaned={() => markCleaned(cleanup)} />
    )
  );
}
