import { recordError } from '../../Analytics/crashReporter';
import { openAddress } from '../../Platform/otherApps';

/** Opens an address outside the app. A device may have nothing that opens it, such as a tablet without calls. */
export const openLink = (address: string) => openAddress(address).catch(recordError);
