type Listener = (error: unknown, isFatal: boolean) => void;

declare const ErrorUtils: { setGlobalHandler: (listener: (error: unknown, isFatal?: boolean) => void) => void };

/** Hears every error that no code has caught, in place of the system's own answer, which closes the app. */
export const onScriptError = (listener: Listener) =>
  ErrorUtils.setGlobalHandler((error, isFatal = false) => listener(error, isFatal));
