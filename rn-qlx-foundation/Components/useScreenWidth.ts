import { use } from 'react';
import { useWindowDimensions } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/**
 * Returns the width of a screen or sheet. On a phone held sideways, it is narrower than the window, because of the notch or
 * the system's navigation bar.
 */
export function useScreenWidth() {
  const { left = 0, right = 0 } = use(SafeAreaInsetsContext) ?? {};
  return useWindowDimensions().width - left - right;
}
