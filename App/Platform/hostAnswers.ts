import { hostBridge } from './hostBridge';
import { nativeBridge } from './nativeBridge';

type Ask = (first: (error: string, result?: string) => void, second: (result: string) => void) => void;

/** iOS answers by the first function alone, with (error, result); Android by the first on failure, else by the second. */
const answerTo = (ask: Ask) =>
  new Promise<string>((resolve, reject) =>
    ask((error, result) => (typeof result === 'string' ? resolve(result) : reject(new Error(error))), resolve),
  );

/** Only the host knows the cipher, and the key. */
export const encrypted = (text: string) => answerTo((first, second) => nativeBridge.encryptString(text, first, second));

/** The JSON text of the campaign's offers for this place of the app; empty when there are none. */
export const campaignOffers = (place: string) =>
  answerTo((first, second) => hostBridge.adobeTargetRequest(place, first, second));
