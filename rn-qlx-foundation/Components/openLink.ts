import { Linking } from 'react-native';

let open = (address: string): unknown => Linking.openURL(address);

/** The app's own way to open an address outside itself, for links that nobody else takes care of. */
export function setLinkOpener(opener: typeof open) {
  open = opener;
}

export const openLink = (address: string) => open(address);
