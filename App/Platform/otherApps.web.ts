import { Linking } from 'react-native';
import { postToHost, readPhone } from './sandbox.web';

const isWebPage = (address: string) => /^https?:/.test(address);

/** A browser says yes to all; the workbench knows which apps its phone has. */
export const canOpen = async (address: string) => isWebPage(address) || (await readPhone()).apps[address] === true;

/** Other apps, calls and shops can't be reached from here: the workbench lists what would have opened. */
export const openAddress = async (address: string) =>
  isWebPage(address) ? Linking.openURL(address) : postToHost('openURL', address);

export const readLocale = () => 'ro_RO';
