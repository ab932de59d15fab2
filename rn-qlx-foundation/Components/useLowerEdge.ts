import { use, useEffect, useState } from 'react';
import { Keyboard, Platform } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** Android tells only afterwards. */
const time = Platform.OS === 'ios' ? 'Will' : 'Did';

export function useKeyboardOpen() {
  const [isOpen, setOpen] = useState(() => Keyboard.isVisible());
  useEffect(() => {
    const listeners = [
      Keyboard.addListener(`keyboard${time}Show`, () => setOpen(true)),
      Keyboard.addListener(`keyboard${time}Hide`, () => setOpen(false)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return isOpen;
}

/** What a layer keeps free below for the system's bar: nothing while the keyboard has lifted it above that. */
export function useLowerEdge() {
  const edge = use(SafeAreaInsetsContext)?.bottom ?? 0;
  return useKeyboardOpen() ? 0 : edge;
}
