import { AppState } from 'react-native';

/** Tells each time that the customer comes back from elsewhere, until what it gives is called. */
export function onReturn(tell: () => void) {
  let isAway = false;
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active' && isAway) tell();
    isAway = state === 'background' || (isAway && state !== 'active');
  });
  return () => subscription.remove();
}
