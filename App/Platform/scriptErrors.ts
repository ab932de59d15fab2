type Listener = (error: unknown, isFatal: boolean) => void;
type Handler = (error: unknown, isFatal?: boolean) => void;

declare const ErrorUtils: { getGlobalHandler: () => Handler; setGlobalHandler: (handler: Handler) => void };

/** Hears every error that no code has caught, in place of the system's own answer, which closes the app. */
export const onScriptError = (listener: Listener) =>
  ErrorUtils.setGlobalHandler((error, isFatal = false) => listener(error, isFatal));

/** Hears each error first; whoever answered until now still does, after the time in which a record is stored. */
export function observeScriptErrors(listener: (error: Error) => void, delay: number) {
  const previousHandler = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    if (!(error instanceof Error)) return previousHandler(error, isFatal);
    listener(error);
    setTimeout(() => previousHandler(error, isFatal), delay);
  });
}
