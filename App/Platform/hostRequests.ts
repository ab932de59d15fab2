import { hostBridge } from './hostBridge';
import { nativeBridge } from './nativeBridge';

type HostRequest = (first: (error: string, result?: string) => void, second: (result: string) => void) => void;

/**
 * On iOS, the host only calls `first`, with (error, result). On Android, it calls `first` on failure and `second` on
 * success.
 */
const callHost = (request: HostRequest) =>
  new Promise<string>((resolve, reject) =>
    request((error, result) => (typeof result === 'string' ? resolve(result) : reject(new Error(error))), resolve),
  );

/** Only the host has the encryption key. */
export const encryptText = (text: string) =>
  callHost((first, second) => nativeBridge.encryptString(text, first, second));

/** Returns the campaign's offers for this place in the app as JSON, or an empty text. */
export const fetchCampaignOffers = (placement: string) =>
  callHost((first, second) => hostBridge.adobeTargetRequest(placement, first, second));
