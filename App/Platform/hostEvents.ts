import { DeviceEventEmitter, NativeEventEmitter } from 'react-native';
import { hostBridge } from './hostBridge';
import NativeHostBridge from './NativeHostBridge';

export interface HostEvents {
  deepLinking: { deeplinkurl: string };
  updateReactRefreshToken: { accessToken: string; refreshToken: string } | { error: unknown };
  navigateToLandingScreen: undefined;
  updateUserFactura: undefined;
  callAdobeTarget: object;
}
export type HostEvent = keyof HostEvents;

const emitter = NativeHostBridge ? new NativeEventEmitter(NativeHostBridge) : DeviceEventEmitter;

/** Returns a function that removes the listener. */
export function onHostEvent<E extends HostEvent>(event: E, listener: (payload: HostEvents[E]) => void): () => void {
  const subscription = emitter.addListener(event, listener as (payload: unknown) => void);
  return () => subscription.remove();
}

/** The only event that the app sends to the host, which then offers the survey on its own screens. */
export const sendHostEvent = (event: 'tnps-native', payload: object): void =>
  hostBridge.tellEvent(event, JSON.stringify(payload));
