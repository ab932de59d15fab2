type Listener = (error: unknown, isFatal: boolean) => void;

/** As on a phone, an error ends the run and a promise that nobody waited for does not. */
export function onScriptError(listener: Listener) {
  window.addEventListener('error', ({ error }) => listener(error, true));
  window.addEventListener('unhandledrejection', ({ reason }) => listener(reason, false));
}
