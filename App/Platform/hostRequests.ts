import { hostBridge } from './hostBridge';
import { nativeBridge } from './nativeBridge';

type HostRequest = (first: (error: string, result?: string) => void, second: (result: string) => void) => void;

/** iOS answers by the first function alone, with (error, result); Android by the first on failure, else by the second. */
const callHost = (request: HostRequest) =>
  new Promise<string>((resolve, reject) =>
    request((error, result) => (typeof result === 'string' ? resolve(result) : reject(new Error(error))), resolve),
  );

/** Only the host knows the cipher, and the key. */
export const encryptText = (text: string) =>
  callHost((first, second) => nativeBridge.encryptString(text, first, second));

/** The JSON text of the campaign's offers for this place of the app; empty when there are none. */
export const fetchCampaignOffers = (place: string) =>
  callHost((first, second) => hostBridge.adobeTargetRequest(place, first, second));
