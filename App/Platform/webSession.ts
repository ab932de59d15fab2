import { clearCookies } from './cookies';

/** A phone that takes longer is not waited for. */
const TIMEOUT_MS = 2000;

let pendingCleanup: Promise<void> | undefined;

/** Takes the cookies along by which web pages know who had signed in on them. */
export async function clearWebSession() {
  const cleared = clearCookies();
  const clearedOrTimedOut = Promise.race([cleared, new Promise((resolve) => setTimeout(resolve, TIMEOUT_MS))]);
  const cleanup = clearedOrTimedOut.then(
    () => {},
    () => {},
  );
  pendingCleanup = cleanup;
  cleanup.then(() => {
    if (pendingCleanup === cleanup) pendingCleanup = undefined;
  });
  await cleared;
}

/** Present while the former customer's cookies are still there: a page to sign in waits for its end. */
export const getPendingSessionCleanup = () => pendingCleanup;
