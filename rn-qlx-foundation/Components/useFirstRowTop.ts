import { use } from 'react';
import { Platform } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { isIPhoneDeviceWithNotch } from './device';

const isIOS = Platform.OS === 'ios';
const minTop = isIPhoneDeviceWithNotch() ? 50 : isIOS ? 36 : 20;
const gapBelowStatusBar = isIOS ? 3 : 20;

/** Returns the top of the first row on a screen that extends below the status bar. */
export function useFirstRowTop() {
  const statusBarHeight = use(SafeAreaInsetsContext)?.top ?? 0;
  return Math.max(minTop, statusBarHeight + gapBelowStatusBar);
}
