import { AuthActions, isLineUnknown } from '../../Store/auth';
import { store } from '../../Store/store';

const MAX_WAIT_MS = 20_000;

const isResolving = () => store.getState().auth.lineStatus === 'resolving';

/** Call this when the service may have switched to another line. Starts the worker in `Sagas/sessionLine.ts`. */
export function checkLine() {
  if (isResolving()) return store.dispatch(AuthActions.repeatLineTask());
  store.dispatch(AuthActions.doubtLine());
  return store.dispatch(AuthActions.resolveLine());
}

/** Holds a request while it is unknown for which line the service acts. Returns whether the request may be sent. */
export async function waitForLine() {
  if (!isLineUnknown(store.getState().auth)) return true;
  if (!isResolving()) store.dispatch(AuthActions.resolveLine());
  if (isResolving())
    await new Promise<void>((resolve) => {
      const timeout = setTimeout(end, MAX_WAIT_MS);
      const unsubscribe = store.subscribe(() => !isResolving() && end());
      function end() {
        clearTimeout(timeout);
        unsubscribe();
        resolve();
      }
    });
  return !isLineUnknown(store.getState().auth);
}
