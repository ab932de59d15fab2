import { hostBridge } from './hostBridge';

/** Closes the app's screens and returns to the host's. */
export const returnToHost = () => hostBridge.goBackOCR();
