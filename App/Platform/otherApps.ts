import { I18nManager, Linking, Platform, Settings } from 'react-native';

/**
 * Whether the phone has an app for this address. Phones only recognise apps that the host declares, and iOS throws for
 * others.
 */
export const canOpen = async (address: string): Promise<boolean> => {
  try {
    return await Linking.canOpenURL(address);
  } catch {
    return false;
  }
};

/**
 * Web pages link to Android apps with "intent://pay#Intent;scheme=bank;…;end", which means "bank://pay". The first group
 * ends at the first "#Intent;", because a page could block the app with a long address that contains many of them.
 */
const INTENT = /^intent:((?:(?!#Intent;).)*)#Intent;(?:.*;)?scheme=([^;]+);.*/;

// `async`, because `openURL` throws synchronously if the address is invalid.
export const openAddress = async (address: string): Promise<unknown> =>
  Linking.openURL(address.replace(INTENT, '$2:$1'));

/** For example "ro_RO". The region can be missing, or followed by more. */
export const readLocale = (): string =>
  String((Platform.OS === 'ios' ? Settings.get('AppleLocale') : I18nManager.getConstants().localeIdentifier) ?? '');
