type Listener = (error: unknown, isFatal: boolean) => void;

/** As on phones, uncaught errors are fatal and unhandled rejections aren't. */
export function onScriptError(listener: Listener) {
  window.addEventListener('error', ({ error }) => listener(error, true));
  window.addEventListener('unhandledrejection', ({ reason }) => listener(reason, false));
}

/** Needs no delay, because browser listeners don't replace each other. */
export const observeScriptErrors = (listener: (error: Error) => void, _delay: number) =>
  onScriptError((error) => {
    if (error instanceof Error) listener(error);
  });
