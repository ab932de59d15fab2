import { AppState } from 'react-native';

/** Tells each time that the customer comes back from elsewhere, and after how long, until what it gives is called. */
export function onReturn(tell: (away: number) => void) {
  let leftAt: number | undefined;
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'background') leftAt ??= Date.now();
    if (state !== 'active' || leftAt === undefined) return;
    tell(Date.now() - leftAt);
    leftAt = undefined;
  });
  return () => subscription.remove();
}
