import { AppState } from 'react-native';

/**
 * Calls `listener` when the user returns to the app, with the time they were away. Returns a function that removes the
 * listener.
 */
export function onAppForeground(listener: (awayMs: number) => void) {
  let leftAt: number | undefined;
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'background') leftAt ??= Date.now();
    if (state !== 'active' || leftAt === undefined) return;
    listener(Date.now() - leftAt);
    leftAt = undefined;
  });
  return () => subscription.remove();
}
