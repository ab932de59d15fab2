import { clearCookies } from './cookies';

/** A phone that takes longer is not waited for. */
const TIMEOUT_MS = 2000;

let leaving: Promise<void> | undefined;

/** Takes the cookies along by which web pages know who had signed in on them. */
export async function forgetWebSession() {
  const cleared = clearCookies();
  const isOver = Promise.race([cleared, new Promise((resolve) => setTimeout(resolve, TIMEOUT_MS))]);
  const started = isOver.then(
    () => {},
    () => {},
  );
  leaving = started;
  started.then(() => {
    if (leaving === started) leaving = undefined;
  });
  await cleared;
}

/** Present while the former customer's cookies are still there: a page to sign in waits for its end. */
export const leavingWebSession = () => leaving;
