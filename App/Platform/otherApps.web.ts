import { Linking } from 'react-native';
import { showPhoneNote } from './phoneNote.web';
import { postToHost, readPhone } from './sandbox.web';

const isWebPage = (address: string) => /^https?:/.test(address);

/** Browsers can't tell which apps are installed, so the workbench defines it. */
export const canOpen = async (address: string) => isWebPage(address) || (await readPhone()).apps[address] === true;

/** Browsers can't open other apps, calls or app stores. The workbench lists these addresses instead. */
export async function openAddress(address: string) {
  if (isWebPage(address)) return Linking.openURL(address);
  postToHost('openURL', address);
  showPhoneNote(`another app opens: ${address}`);
}

export const readLocale = () => 'ro_RO';
