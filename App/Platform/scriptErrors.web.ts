type Listener = (error: unknown, isFatal: boolean) => void;

/** As on a phone, an error ends the run and a promise that nobody waited for does not. */
export function onScriptError(listener: Listener) {
  window.addEventListener('error', ({ error }) => listener(error, true));
  window.addEventListener('unhandledrejection', ({ reason }) => listener(reason, false));
}

/** Listeners of a browser don't replace each other: no other one waits. */
export const observeScriptErrors = (listener: (error: Error) => void, _delay: number) =>
  onScriptError((error) => {
    if (error instanceof Error) listener(error);
  });
