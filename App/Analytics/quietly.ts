import { recordOnce } from './crashReporter';

/** Runs what must never disturb a customer. */
export function quietly(act: () => void) {
  try {
    act();
  } catch (error) {
    recordOnce(error);
  }
}
