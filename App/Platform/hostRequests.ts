import { Platform } from 'react-native';
import { hostBridge } from './hostBridge';
import { nativeBridge } from './nativeBridge';

type Callbacks = [first: (error: string, result?: string) => void, second: (result: string) => void];

/**
 * On Android, the host calls `first` on failure and `second` on success. On iOS, its functions only have one callback, with
 * (error, result), and React Native throws if they get more.
 */
const callHost = (request: (...callbacks: Callbacks) => void) =>
  new Promise<string>((resolve, reject) => {
    const callbacks: Callbacks = [
      (error, result) => (typeof result === 'string' ? resolve(result) : reject(new Error(error))),
      resolve,
    ];
    if (Platform.OS === 'ios') callbacks.pop();
    request(...callbacks);
  });

/** Only the host has the encryption key. */
export const encryptText = (text: string) => callHost((...callbacks) => nativeBridge.encryptString(text, ...callbacks));

/** Returns the campaign's offers for this place in the app as JSON, or an empty text. */
export const fetchCampaignOffers = (placement: string) =>
  callHost((...callbacks) => hostBridge.adobeTargetRequest(placement, ...callbacks));
