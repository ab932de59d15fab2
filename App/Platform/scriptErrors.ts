type Listener = (error: unknown, isFatal: boolean) => void;
type Handler = (error: unknown, isFatal?: boolean) => void;

declare const ErrorUtils: { getGlobalHandler: () => Handler; setGlobalHandler: (handler: Handler) => void };

/** Handles uncaught errors. Replaces the system's handler, which closes the app. */
export const onScriptError = (listener: Listener) =>
  ErrorUtils.setGlobalHandler((error, isFatal = false) => listener(error, isFatal));

/**
 * Calls `listener` for each uncaught error, and the previous handler after `delay` ms, so that there is time to store a
 * record.
 */
export function observeScriptErrors(listener: (error: Error) => void, delay: number) {
  const previousHandler = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    if (!(error instanceof Error)) return previousHandler(error, isFatal);
    listener(error);
    setTimeout(() => previousHandler(error, isFatal), delay);
  });
}
