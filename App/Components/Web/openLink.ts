import { completeAddress } from 'rn-qlx-foundation/Components/completeAddress';
import { recordError } from '../../Analytics/crashReporter';
import { openAddress } from '../../Platform/otherApps';

/**
 * Opens an address outside the app. Only reports errors, because the device may have no app for it: tablets can't make
 * calls.
 */
export const openLink = (address: string) => openAddress(completeAddress(address)).catch(recordError);
