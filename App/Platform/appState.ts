import { useSyncExternalStore } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { CANCEL } from 'redux-saga';
import { getAge } from './getAge';

/*
 * Android stops all timers while the app is in the background, and a delay then ends when the user returns, perhaps hours
 * later. So what must not wait for that also has to end when the app is paused.
 */

export const isPaused = () => AppState.currentState === 'background';
const isRunning = () => !isPaused();

/** Age at which data is reloaded, because prices and amounts may have changed. */
export const MAX_DATA_AGE_MS = 5 * 60_000;

/** Returns a function that removes the listener. */
export function onAppStateChange(listener: (state: AppStateStatus) => void) {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}

export const useIsPaused = () => useSyncExternalStore(onAppStateChange, isPaused);

function waitUntil(condition: () => boolean) {
  let end = () => {};
  const wait = new Promise<true>((resolve) => {
    const check = () => condition() && end();
    const stopListening = onAppStateChange(check);
    end = () => {
      stopListening();
      resolve(true);
    };
    check();
  });
  return Object.assign(wait, { [CANCEL]: end }); // called when a saga no longer waits
}

/** Resolves when the app is in the background. */
export const waitForPause = () => waitUntil(isPaused);
/** Resolves when the app is in the foreground. */
export const waitForReturn = () => waitUntil(isRunning);

/** Waits for this time, but no longer than until the app is paused. */
export async function waitUnlessPaused(ms: number) {
  const pause = waitForPause();
  await Promise.race([pause, new Promise((resolve) => setTimeout(resolve, ms))]);
  pause[CANCEL]();
}

/**
 * Calls `listener` when the user returns to the app, with the time they were away. Returns a function that removes the
 * listener.
 */
export function onAppForeground(listener: (awayMs: number) => void) {
  let leftAt = isPaused() ? Date.now() : undefined;
  return onAppStateChange((state) => {
    if (state === 'background') leftAt ??= Date.now();
    if (state !== 'active' || leftAt === undefined) return;
    listener(getAge(leftAt));
    leftAt = undefined;
  });
}
