import { AppState } from 'react-native';

/**
 * Waits for this time, or until the app is in the background. Android stops all timers there, so a normal delay would
 * only end when the user returns.
 */
export function waitUnlessPaused(ms: number) {
  if (AppState.currentState === 'background') return Promise.resolve();
  return new Promise<void>((resolve) => {
    const timer = setTimeout(end, ms);
    const subscription = AppState.addEventListener('change', (state) => state === 'background' && end());
    function end() {
      clearTimeout(timer);
      subscription.remove();
      resolve();
    }
  });
}
