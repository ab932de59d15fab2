import { Dimensions, Platform, StatusBar } from 'react-native';

const IPHONES_WITH_NOTCH = ['375x812', '414x896', '390x844', '428x926'];

export function isIPhoneDeviceWithNotch() {
  const { width, height } = Dimensions.get('window');
  return Platform.OS === 'ios' && IPHONES_WITH_NOTCH.includes(`${width}x${height}`);
}

export const isAndroidDeviceWithNotch = () => Platform.OS === 'android' && (StatusBar.currentHeight ?? 0) > 24;

export const isSmallDevice = () => Dimensions.get('window').width < 330;
