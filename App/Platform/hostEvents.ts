import { DeviceEventEmitter } from 'react-native';
import { hostBridge } from './hostBridge';
import NativeHostBridge from './NativeHostBridge';
import NativeSSOManager, { type Spec as SSOManager } from './NativeSSOManager';

export interface HostEvents {
  deepLinking: { deeplinkurl: string };
  updateReactRefreshToken: { accessToken: string; refreshToken: string } | { error: unknown };
  navigateToLandingScreen: undefined;
  updateUserFactura: undefined;
  callAdobeTarget: object;
}
export type HostEvent = keyof HostEvents;

/**
 * Modules that may send the events. On iOS, each drops them while it has no listener of its own. A module that sends none
 * may lack these functions.
 */
const senders: (Partial<SSOManager> | null)[] = [NativeHostBridge, NativeSSOManager];

/** Returns a function that removes the listener. */
export function onHostEvent<E extends HostEvent>(event: E, listener: (payload: HostEvents[E]) => void): () => void {
  const subscription = DeviceEventEmitter.addListener(event, listener); // receives the events of all modules
  for (const sender of senders) sender?.addListener?.(event);
  return () => {
    subscription.remove();
    for (const sender of senders) sender?.removeListeners?.(1);
  };
}

/** The only event that the app sends to the host, which then offers the survey on its own screens. */
export const sendHostEvent = (event: 'tnps-native', payload: object): void =>
  hostBridge.tellEvent(event, JSON.stringify(payload));
