import { use, useEffect, useState } from 'react';
import { Keyboard, Platform } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** iOS tells when the keyboard begins to move, Android only when it is there. */
const eventPhase = Platform.OS === 'ios' ? 'Will' : 'Did';

/** Where the keyboard is, while one is open: also one that was open before. */
export function useKeyboardMetrics() {
  const [metrics, setMetrics] = useState(() => Keyboard.metrics());
  useEffect(() => {
    const listeners = [
      Keyboard.addListener(`keyboard${eventPhase}Show`, ({ endCoordinates }) => setMetrics(endCoordinates)),
      Keyboard.addListener(`keyboard${eventPhase}Hide`, () => setMetrics(undefined)),
      // On iOS, who came while it slid away has missed that it went.
      Keyboard.addListener('keyboardDidHide', () => setMetrics(undefined)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return metrics;
}

/** What a layer keeps free below for the system's bar: nothing while the keyboard has lifted it above that. */
export function useBottomInset() {
  const edge = use(SafeAreaInsetsContext)?.bottom ?? 0;
  return useKeyboardMetrics() ? 0 : edge;
}
