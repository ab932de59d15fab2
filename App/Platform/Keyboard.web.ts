import type { KeyboardEvent, KeyboardEventName, KeyboardMetrics } from 'react-native';

/** Where the keyboard lies; undefined while it is closed. */
let metrics: KeyboardMetrics | undefined;
const keep = ({ detail }: CustomEvent) => {
  metrics = detail.endCoordinates.height > 0 ? detail.endCoordinates : undefined;
};
for (const name of ['keyboardDidShow', 'keyboardDidHide']) window.addEventListener(name, keep as EventListener);

/** No browser tells of its keyboard. Where the sandbox plays one, it does so by events of the window. */
const Keyboard = {
  isVisible: () => metrics !== undefined,
  metrics: () => metrics,
  addListener(name: KeyboardEventName, listener: (event: KeyboardEvent) => void) {
    const receive = ({ detail }: CustomEvent) => listener(detail);
    window.addEventListener(name, receive as EventListener);
    return { remove: () => window.removeEventListener(name, receive as EventListener) };
  },
  dismiss: () => (document.activeElement as HTMLElement | null)?.blur(),
};

export default Keyboard;
