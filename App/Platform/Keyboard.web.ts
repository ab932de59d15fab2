import type { KeyboardEvent, KeyboardEventName, KeyboardMetrics } from 'react-native';

/** Position of the keyboard, or undefined while it is closed. */
let metrics: KeyboardMetrics | undefined;
const updateMetrics = ({ detail }: CustomEvent) => {
  metrics = detail.endCoordinates.height > 0 ? detail.endCoordinates : undefined;
};
for (const name of ['keyboardDidShow', 'keyboardDidHide'])
  window.addEventListener(name, updateMetrics as EventListener);

/** Browsers don't report their keyboard. These are the events with which the sandbox simulates one. */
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
