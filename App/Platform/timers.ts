import { AppState } from 'react-native';
import { CANCEL } from 'redux-saga';

/*
 * Android stops all timers while the app is in the background, and a delay then ends when the user returns, perhaps hours
 * later. So what must not wait for that also has to end when the app is paused.
 */

/** Waits until the app is in the background or, with `false`, in the foreground. */
export function waitForPause(isPaused = true) {
  let end = () => {};
  const wait = new Promise<true>((resolve) => {
    const check = (state: string) => (state === 'background') === isPaused && end();
    const subscription = AppState.addEventListener('change', check);
    end = () => {
      subscription.remove();
      resolve(true);
    };
    check(AppState.currentState);
  });
  return Object.assign(wait, { [CANCEL]: end }); // called when a saga no longer waits
}

/** Waits for this time, but no longer than until the app is paused. */
export async function waitUnlessPaused(ms: number) {
  const pause = waitForPause();
  await Promise.race([pause, new Promise((resolve) => setTimeout(resolve, ms))]);
  pause[CANCEL]();
}
