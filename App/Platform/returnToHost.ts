import { hostBridge } from './hostBridge';

export const returnToHost = () => hostBridge.goBackOCR();
