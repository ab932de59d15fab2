import { Platform } from 'react-native';

interface Window {
  setNativeProps: (properties: object) => void;
}

/**
 * Hides the window of an open Modal without unmounting its content, and returns a function that shows it again. Not on
 * Android: there the window is hidden with its screen, and changing any of the Modal's props would show it again.
 */
export function hideWindow(modal: unknown) {
  if (Platform.OS !== 'ios') return;
  const set = (visible: boolean) => (modal as Window).setNativeProps({ visible });
  set(false);
  return () => set(true);
}

/** Only needed in browsers. On phones, screen readers read the heading first. */
export function labelWindowByHeading(_modal: unknown) {}
