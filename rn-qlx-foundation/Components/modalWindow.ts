import { Platform } from 'react-native';

interface Window {
  setNativeProps: (properties: object) => void;
}

/**
 * Takes an open Modal's window away, but not what it holds; answers with what brings it back. On Android the window
 * comes and goes with its screen, as long as no property of the Modal changes: each change opens it again.
 */
export function hideWindow(modal: unknown) {
  if (Platform.OS !== 'ios') return;
  const set = (visible: boolean) => (modal as Window).setNativeProps({ visible });
  set(false);
  return () => set(true);
}

/** Only a browser wants a name for it; on phones its heading is read first. */
export function labelWindowByHeading(_modal: unknown) {}
