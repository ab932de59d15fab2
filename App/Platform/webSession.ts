import { clearCookies } from './cookies';
import { withTimeout } from './withTimeout';

/** How long sign-in pages wait at most. Some phones take longer to delete their cookies. */
const TIMEOUT_MS = 2000;

let pendingCleanup: Promise<void> | undefined;

/** Deletes the cookies by which web pages recognise a signed-in user. */
export async function clearWebSession() {
  const cleared = clearCookies();
  const cleanup = withTimeout(cleared, TIMEOUT_MS)
    .catch(() => {})
    .then(() => {
      if (pendingCleanup === cleanup) pendingCleanup = undefined;
    });
  pendingCleanup = cleanup;
  await cleared;
}

/** Returns a promise while the previous user's cookies are being deleted. Sign-in pages must wait for it. */
export const getPendingSessionCleanup = () => pendingCleanup;
