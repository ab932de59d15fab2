import { hostBridge } from './hostBridge';

/** The host's own screens take over from those of the app. */
export const returnToHost = () => hostBridge.goBackOCR();
