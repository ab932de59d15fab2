import { recordError } from '../../Analytics/crashReporter';
import { canOpen, openAddress } from '../../Platform/otherApps';

/** Opens an address outside the app. A device may have nothing that opens it, such as a tablet without calls. */
export const openLink = (address: string) => openAddress(address).catch(recordError);

/**
 * What a page leads to outside the app, such as a bank's own. Phones know of an app only if the host declares it: after
 * a press it is opened without asking. A page that does it by itself is not to bring the store's error with it.
 */
export const openLinkFromPage = (address: string, isByTap: boolean) =>
  isByTap ? openLink(address) : canOpen(address).then((isPossible) => isPossible && openLink(address), recordError);
