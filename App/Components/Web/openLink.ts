import { Linking } from 'react-native';
import { recordError } from '../../Analytics/crashReporter';

/** Opens an address outside the app. A device may have nothing that opens it, such as a tablet without calls. */
export const openLink = (address: string) => Linking.openURL(address).catch(recordError);
