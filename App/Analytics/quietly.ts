import { recordError } from './crashReporter';

const reported = new Set<string>();

/** Runs what must never disturb a customer. A service that fails at every call is reported once a run. */
export function quietly(act: () => void) {
  try {
    act();
  } catch (error) {
    const text = String(error);
    if (!reported.has(text)) recordError(error);
    reported.add(text);
  }
}
