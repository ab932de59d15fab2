import { use, useEffect, useState } from 'react';
import { Keyboard, Platform } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** iOS tells when the keyboard begins to move, Android only when it is there. */
const time = Platform.OS === 'ios' ? 'Will' : 'Did';

/** Where the keyboard is, while one is open: also one that was open before. */
export function useKeyboard() {
  const [place, setPlace] = useState(() => Keyboard.metrics());
  useEffect(() => {
    const listeners = [
      Keyboard.addListener(`keyboard${time}Show`, ({ endCoordinates }) => setPlace(endCoordinates)),
      Keyboard.addListener(`keyboard${time}Hide`, () => setPlace(undefined)),
      // On iOS, who came while it slid away has missed that it went.
      Keyboard.addListener('keyboardDidHide', () => setPlace(undefined)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return place;
}

/** What a layer keeps free below for the system's bar: nothing while the keyboard has lifted it above that. */
export function useBottomInset() {
  const edge = use(SafeAreaInsetsContext)?.bottom ?? 0;
  return useKeyboard() ? 0 : edge;
}
