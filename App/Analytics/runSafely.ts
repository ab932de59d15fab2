import { recordOnce } from './crashReporter';

/** Runs what must never disturb a customer. */
export function runSafely(act: () => void) {
  try {
    act();
  } catch (error) {
    recordOnce(error);
  }
}
