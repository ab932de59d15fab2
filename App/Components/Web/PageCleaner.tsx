import { useEffect } from 'react';
import { appConfig } from '../../Config/appConfig';
import { pageOrigin } from '../../Platform/pageOrigin';
import { useStoreState } from '../../Store/hooks';
import { lazyComponent } from '../Frame/lazyComponent';
import { leaveBehind, markCleaned, useLeftover } from './leftovers';

const PageStorage = lazyComponent(
  () => import('../../Platform/PageStorage').then((file) => file.PageStorage),
  () => null,
);

/** The pages that know their customer by what the app puts into their storage. */
const ORIGINS = new Set([appConfig.kiru_url, appConfig.loyalty_url].map(pageOrigin));

/**
 * Takes out of the pages' storage what the app has put there: of a page that has closed its entries, and all that there
 * is while nobody is signed in. A log-out may have ended with the app's run, or come while its view was closed.
 */
export function PageCleaner() {
  const isSignedOut = useStoreState(({ auth }) => auth.user === null);
  useEffect(() => {
    if (isSignedOut) leaveBehind(...[...ORIGINS].flatMap((origin) => (origin ? { origin } : [])));
  }, [isSignedOut]);
  const leftover = useLeftover();
  return (
    leftover && (
      <PageStorage key={`${leftover.origin} ${leftover.keys}`} {...leftover} onCleaned={() => markCleaned(leftover)} />
    )
  );
}
