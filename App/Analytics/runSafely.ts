import { recordOnce } from './crashReporter';

/** Runs what must never disturb a customer. */
export function runSafely(callback: () => void) {
  try {
    callback();
  } catch (error) {
    recordOnce(error);
  }
}
