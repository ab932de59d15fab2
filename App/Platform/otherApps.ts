import { I18nManager, Linking, Platform, Settings } from 'react-native';

/** Whether the phone has an app for the address. It answers only for those that the host application declares. */
export const canOpen = (address: string): Promise<boolean> => Linking.canOpenURL(address);

export const openAddress = (address: string): Promise<unknown> => Linking.openURL(address);

/** "ro_RO"; it may lack the region, or have more after it. */
export const readLocale = (): string =>
  String((Platform.OS === 'ios' ? Settings.get('AppleLocale') : I18nManager.getConstants().localeIdentifier) ?? '');
