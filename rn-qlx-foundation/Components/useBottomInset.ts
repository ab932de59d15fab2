import { use, useEffect, useState } from 'react';
import { Keyboard, Platform } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** iOS reports the keyboard when it starts to move, Android only when it is open. */
const eventPhase = Platform.OS === 'ios' ? 'Will' : 'Did';

/** Returns the position of the open keyboard, even if it opened before the component mounted. */
export function useKeyboardMetrics() {
  const [metrics, setMetrics] = useState(() => Keyboard.metrics());
  useEffect(() => {
    const listeners = [
      Keyboard.addListener(`keyboard${eventPhase}Show`, ({ endCoordinates }) => setMetrics(endCoordinates)),
      Keyboard.addListener(`keyboard${eventPhase}Hide`, () => setMetrics(undefined)),
      // A component that mounts while the keyboard slides away on iOS has missed `keyboardWillHide`.
      Keyboard.addListener('keyboardDidHide', () => setMetrics(undefined)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return metrics;
}

/** Returns the height that a layer keeps free for the system's navigation bar. An open keyboard already covers that. */
export function useBottomInset() {
  const safeAreaBottom = use(SafeAreaInsetsContext)?.bottom ?? 0;
  return useKeyboardMetrics() ? 0 : safeAreaBottom;
}
