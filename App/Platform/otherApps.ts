import { I18nManager, Linking, Platform, Settings } from 'react-native';

/** Whether the phone has an app for the address. It knows only those that the host application declares; iOS fails. */
export const canOpen = async (address: string): Promise<boolean> => {
  try {
    return await Linking.canOpenURL(address);
  } catch {
    return false;
  }
};

/** Pages write the address of an Android app as "intent://pay#Intent;scheme=bank;…;end" for "bank://pay". */
const INTENT = /^intent:(.*)#Intent;(?:.*;)?scheme=([^;]+);.*$/;

// It throws at once for an address that is none: `async` makes that an answer, too.
export const openAddress = async (address: string): Promise<unknown> =>
  Linking.openURL(address.replace(INTENT, '$2:$1'));

/** "ro_RO"; it may lack the region, or have more after it. */
export const readLocale = (): string =>
  String((Platform.OS === 'ios' ? Settings.get('AppleLocale') : I18nManager.getConstants().localeIdentifier) ?? '');
