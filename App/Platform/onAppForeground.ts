import { AppState } from 'react-native';

/** Calls `listener` whenever the customer comes back, with the milliseconds since they left. Gives the way to end it. */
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
