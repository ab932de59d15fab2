import { recordOnce } from './crashReporter';

/** Runs code whose errors must not affect the user. They are only reported. */
export function runSafely(callback: () => void) {
  try {
    callback();
  } catch (error) {
    recordOnce(error);
  }
}
