import { I18nManager, Linking, Platform, Settings } from 'react-native';

/** Whether the phone has an app for the address. It answers only for those that the host application declares. */
export const canOpen = async (address: string): Promise<boolean> => Linking.canOpenURL(address);

// Both throw at once for an address that is none: `async` makes that an answer, too.
export const openAddress = async (address: string): Promise<unknown> => Linking.openURL(address);

/** "ro_RO"; it may lack the region, or have more after it. */
export const readLocale = (): string =>
  String((Platform.OS === 'ios' ? Settings.get('AppleLocale') : I18nManager.getConstants().localeIdentifier) ?? '');
