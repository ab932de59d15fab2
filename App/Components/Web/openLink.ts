import { recordError } from '../../Analytics/crashReporter';
import { canOpen, openAddress } from '../../Platform/otherApps';

/**
 * Opens an address outside the app. Only reports errors, because the device may have no app for it: tablets can't make
 * calls.
 */
export const openLink = (address: string) => openAddress(address).catch(recordError);

/**
 * Opens a link of a web page outside the app, for example in a banking app. After a tap, opens it without checking,
 * because phones only recognise apps that the host declares. Without a tap, checks first, so that the page can't show
 * the user an error of the system or the app store.
 */
export const openLinkFromPage = (address: string, isByTap: boolean) =>
  isByTap ? openLink(address) : canOpen(address).then((isPossible) => isPossible && openLink(address), recordError);
