import { AccessibilityInfo, type HostInstance, TextInput } from 'react-native';

/** Moves the screen reader to an element. On Android, the element must be `accessible`. */
export const moveScreenReader = (element: HostInstance) => AccessibilityInfo.sendAccessibilityEvent(element, 'focus');

/** Has the screen reader say a text after it has finished its current sentence. */
export const announce = (text: string) => AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });

/** React Native doesn't forget a field that was removed while it had the focus. */
export const isTyping = () => TextInput.State.currentlyFocusedInput()?.isConnected === true;

/** Returns a longer time if the user has set one for messages that disappear. Only Android has this setting. */
export const getRecommendedTimeout = (defaultMs: number) => AccessibilityInfo.getRecommendedTimeoutMillis(defaultMs);
