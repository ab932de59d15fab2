import { Dimensions, Platform } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

// Read once at startup. Use `useWindowDimensions` for the live size.
const { width, height } = Dimensions.get('window');

export const DEVICE_WIDTH = width;
export const DEVICE_HEIGHT = height;
export const IS_SMALL_DEVICE = DEVICE_HEIGHT < 680;

/** The browser counts as Android. */
export const IS_IOS_DEVICE = Platform.OS === 'ios';
export const IS_ANDROID_DEVICE = !IS_IOS_DEVICE;

/** Without a notch, the status bar is 20 points high on iOS and 24 on Android. */
export const IS_IPHONE_X = (initialWindowMetrics?.insets.top ?? 0) > 24;
export const isIOS = IS_IOS_DEVICE;
export const isPhoneXFamily = isIOS && IS_IPHONE_X;

export const NOTCH_OFFSET = IS_IPHONE_X ? 50 : 30;
export const STATUSBAR_HEIGHT = IS_IOS_DEVICE ? NOTCH_OFFSET : 10;
/** Used only by the operator's other apps. */
export const keyboardVerticalOffset = IS_ANDROID_DEVICE ? -500 : 0;
