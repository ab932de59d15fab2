import { Linking } from 'react-native';

let openExternally = (address: string): unknown => Linking.openURL(address);

/** Sets how links open outside the app. Used for links without a handler of their own. */
export function setLinkOpener(opener: typeof openExternally) {
  openExternally = opener;
}

export const openLink = (address: string) => openExternally(address);
